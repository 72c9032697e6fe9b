namespace App.Network.Entity.Encount;

/// <summary>Asks for the encounters on blocks.</summary>
public class EncountBlock
{
    public string[] blockIds = [];
}

/// <summary>The monster of an encounter.</summary>
public class EncountMonsterObject
{
    public int monsterId;
}

/// <summary>Who is met on a block; the ticket starts the battle.</summary>
public class Encount
{
    public string blockId = string.Empty;
    public EncountsType type;
    public string ticket = string.Empty;
    public EncountMonsterObject? obj;
}
