namespace Server.Players;

/// <summary>A monster on a block. Its ticket stays the same while it stands there.</summary>
public sealed class Meeting
{
    public required string Ticket { get; init; }

    public required int Monster { get; init; }

    public required int Until { get; init; }

    /// <summary>It keeps the block closed until it is beaten.</summary>
    public bool IsGuardian { get; init; }
}
