namespace App.Network.Entity.BlockState;

/// <summary>How far a player has come with a city block.</summary>
public enum StateNumber
{
    None,
    Blank,
    Visited,
    Vacant,
    Fantastic,
}

/// <summary>A place on a city block.</summary>
public class Place
{
    public string id = string.Empty;
    public bool isActive;
}

/// <summary>The player's experience with a place function, such as a shop.</summary>
public class PlaceFunction
{
    public int id;
    public int exp;
}

/// <summary>The state of a city block.</summary>
public class State
{
    public string blockId = string.Empty;
    public StateNumber? stateNumber;
    public int? fixtureId;
    public int? lastGatherTime;
    public int? lastVisitTime;
    public Place? place;
    public PlaceFunction? placeFunction;
}

/// <summary>A box that waits on a city block.</summary>
public class CriterionBoxStateResult
{
    public int id;
}

/// <summary>What it costs to open a city block from afar, in either currency.</summary>
public class RemoteRequired
{
    public int vmp;
    public int walkStone;
}

/// <summary>What it costs to reset a city block, in either currency.</summary>
public class ResetRequired
{
    public int vmp;
    public int walkStone;
}

/// <summary>The state of a city block with all that can be done there.</summary>
public class StateResponse : State
{
    public CriterionBoxStateResult? criterionBox;
    public RemoteRequired? remoteRequired;
    public ResetRequired? resetRequired;
}
