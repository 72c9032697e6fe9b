namespace App.Network.Entity.Battle;

/// <summary>Starts the battle against a monster on a city block.</summary>
public class Starting
{
    public string blockId = string.Empty;
    public string ticket = string.Empty;
    public bool inPlayerCircle;
}

/// <summary>A battle that has started.</summary>
public class Battle
{
    public string id = string.Empty;
    public Abnormal.Abnormal? abnormal;
    public int monsterId;
}

/// <summary>Where something happened.</summary>
public class PlayerLocation
{
    public double lat;
    public double lng;
}
