namespace App.Sequence.Battle;

public sealed partial class DebugView
{
    /// <param name="text0">What it is.</param>
    /// <param name="text1">Of the player.</param>
    /// <param name="text2">Of the monster.</param>
    public sealed record Content(string text0, string text1 = "", string text2 = "");
}
