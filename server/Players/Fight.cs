using App.Network.Entity.Battle;

namespace Server.Players;

/// <summary>A battle that has begun. One that is cut off goes on from its start or its last continue.</summary>
public sealed class Fight
{
    public required string Id { get; init; }

    public required int Monster { get; init; }

    /// <summary>Empty against a rank's boss.</summary>
    public string Block { get; init; } = "";

    public string Boss { get; init; } = "";

    public bool IsGuardian { get; init; }

    /// <summary>The guardian was within the player's circle.</summary>
    public bool IsNear { get; init; }

    public int Hp { get; set; }

    public int Mp { get; set; }

    /// <summary>How the monster and the player were left at the last continue.</summary>
    public MonsterResuming? MonsterLeft { get; set; }

    public PlayerResuming? PlayerLeft { get; set; }
}
