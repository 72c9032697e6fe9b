namespace Server.Players;

/// <summary>An effect or a state that lasts for a while.</summary>
public sealed class Boost
{
    public required int Id { get; init; }

    public required int Since { get; set; }

    public required int Seconds { get; init; }

    public bool IsOver(int now) => now >= (long)Since + Seconds;
}
