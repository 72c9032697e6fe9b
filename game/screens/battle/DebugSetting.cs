namespace App.Sequence.Battle;

/// <summary>What developers' tools change in a fight; players have it as it stands here.</summary>
public static class DebugSetting
{
    /// <summary>Strokes stay when the player's turn is over.</summary>
    public static bool displayInputLine { get; set; }

    /// <summary>What every hit on the monster does, whatever it should.</summary>
    public static int? forceDamageValue { get; set; }
}
