namespace Server.Players;

/// <summary>All that the server keeps of a player, as it is written to the file. Rules change it, nothing else does.</summary>
public sealed class Player
{
    public required int Id { get; init; }

    /// <summary>Tells the player's devices apart; the game sends it along.</summary>
    public string Uuid { get; set; } = "";

    public string Name { get; set; } = "";

    public int Look { get; set; }

    public int Gold { get; set; }

    public int Points { get; set; }

    public int Experience { get; set; }

    public long RankPoints { get; set; }

    /// <summary>Rank points that wait until the rank's boss is beaten.</summary>
    public long PendingRankPoints { get; set; }

    public int Hp { get; set; }

    public int Mp { get; set; }

    public int BagSize { get; set; }

    public int Keys { get; set; }

    public long PaidStones { get; set; }

    public long FreeStones { get; set; }
}
