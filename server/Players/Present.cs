namespace Server.Players;

/// <summary>Something that waits to be received until its time is over.</summary>
public sealed class Present
{
    public required string Id { get; init; }

    public int Item { get; init; }

    public int Count { get; init; }

    public int Keys { get; init; }

    public int Stones { get; init; }

    public int Look { get; init; }

    /// <summary>The text that says what it is for.</summary>
    public int Reason { get; init; }

    public int Since { get; init; }

    public int Until { get; init; }

    public bool IsNew { get; set; } = true;
}
