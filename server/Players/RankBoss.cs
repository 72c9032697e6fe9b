namespace Server.Players;

/// <summary>A boss that stands between the player and the next rank.</summary>
public sealed class RankBoss
{
    public required string Id { get; init; }

    public required int Monster { get; init; }
}
