namespace Server.Players;

/// <summary>Pieces of one item at hand in battle. They still count among the player's belongings.</summary>
public sealed class Pocket
{
    public required int Item { get; init; }

    public int Count { get; set; }
}
