namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Plays the actions of monsters and of the player.</summary>
public sealed class Main : ViewerMain<View>;
