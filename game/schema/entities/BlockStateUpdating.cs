namespace App.Network.Entity.BlockState;

/// <summary>What a change of a block is paid with; the names are those of the wire.</summary>
public enum ConsumptionType
{
    vmp,
    walk_stone,
}

/// <summary>Visits a city block.</summary>
public class StateUpdating
{
    public string blockId = string.Empty;
}

/// <summary>Resets a city block.</summary>
public class StateUpdatingWithConsumptionType : StateUpdating
{
    public ConsumptionType consumptionType;
}

/// <summary>Opens a city block from afar.</summary>
public class StateUpdatingWithOtherParams : StateUpdating
{
    public double lat;
    public double lng;
    public ConsumptionType consumptionType;
}

/// <summary>Changes a city block by a tap.</summary>
public class StateUpdatingWithTapLocation : StateUpdating
{
    public double lat;
    public double lng;
}

/// <summary>Where the player has tapped.</summary>
public class TapLocation
{
    public double lat;
    public double lng;
}

/// <summary>Taps all city blocks around a location.</summary>
public class StateUpdatingsWithTapLocation : TapLocation
{
    public string[] blockIds = [];
}
