namespace Server.Players;

/// <summary>What a player has to do with one kind of monster.</summary>
public sealed class MonsterRecord
{
    public int Wins { get; set; }

    public int Friends { get; set; }

    /// <summary>Drops for the monster's drip.</summary>
    public int Drops { get; set; }

    public bool IsNew { get; set; }
}
