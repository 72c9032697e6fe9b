namespace Server.Players;

/// <summary>How often something was bought in the span that limits it.</summary>
public sealed class Purchases
{
    public int Count { get; set; }

    public int Last { get; set; }
}
