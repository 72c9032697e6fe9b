namespace Engine;

/// <summary>What a scroll view does at the ends of its content.</summary>
public enum ScrollMovement
{
    Unrestricted,

    /// <summary>Gives way, then swings back.</summary>
    Elastic,
    Clamped,
}
