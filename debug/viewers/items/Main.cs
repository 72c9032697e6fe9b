namespace App.Sequence.Viewer.ItemViewer;

/// <summary>Shows every item, and where it comes from.</summary>
public sealed class Main : ViewerMain<View>;
