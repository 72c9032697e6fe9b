namespace App.Network.Entity.Battle;

/// <summary>Pieces of an item that the battle has used up.</summary>
public class UsedPocketItem
{
    public int id;
    public int count;
    public sbyte slot;
}

/// <summary>The abnormal state that the player carries out of the battle.</summary>
public class AbnormalResult
{
    public int id;
    public bool isNew;
}

/// <summary>What every end of a battle tells.</summary>
public abstract class Ending
{
    public int mp;
    public UsedPocketItem[] usedPocketItems = [];
}

/// <summary>Ends the battle with a defeat.</summary>
public class Losing : Ending;

/// <summary>Ends the battle with a victory.</summary>
public class Winning : Ending
{
    public AbnormalResult? abnormal;
}

/// <summary>Ends the battle with a victory, and tells where.</summary>
public class WinningWithTapLocation : Winning
{
    public double lat;
    public double lng;
}

/// <summary>Ends the battle because one side ran away.</summary>
public class Escaping : Ending
{
    public int hp;
    public AbnormalResult? abnormal;
}
