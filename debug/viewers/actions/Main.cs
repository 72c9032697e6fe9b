using App.Field;
using App.Field.Environments;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Plays the actions of monsters and of the player.</summary>
public sealed class Main : ViewerMain<View>
{
    /// <summary>The field may have been made only now: without its light and its sky there is nothing to make a stage of.</summary>
    protected override bool IsReady() => Environment.instance is { type: not EnvironmentType.None };
}
