namespace Server.Players;

/// <summary>All pieces of one item that a player has, wherever they are, and whether the player has yet to see it.</summary>
public sealed class Belonging
{
    public int Count { get; set; }

    /// <summary>When the last piece came.</summary>
    public int Came { get; set; }

    public bool IsNew { get; set; }
}
