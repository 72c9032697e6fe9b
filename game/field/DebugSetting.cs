namespace App.Field;

/// <summary>What developers' tools change on the map; players have it as it stands here.</summary>
public static class DebugSetting
{
    /// <summary>A finger that goes up lets the camera look down.</summary>
    public static bool pitchingDirection { get; set; } = true;
}
