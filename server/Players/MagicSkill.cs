namespace Server.Players;

/// <summary>How far a type of magic is learned.</summary>
public sealed class MagicSkill
{
    public int Experience { get; set; }

    public bool IsNew { get; set; }
}
