namespace App.Field;

/// <summary>What developers' tools change on the map; players have it as it stands here.</summary>
public static class DebugSetting
{
    /// <summary>A finger that goes up lets the camera look down.</summary>
    public static bool pitchingDirection { get; set; } = true;

    /// <summary>Who comes back to the game often is warned not to play at speed.</summary>
    public static bool displaySpeedAlert { get; set; } = true;
}
