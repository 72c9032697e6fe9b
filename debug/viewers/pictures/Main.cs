namespace App.Sequence.Viewer.Viewer2D;

/// <summary>Shows pictures: those of the game, and any of the disk.</summary>
public sealed class Main : ViewerMain<View>;
