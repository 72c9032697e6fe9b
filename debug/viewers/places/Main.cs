namespace App.Sequence.Viewer.PlaceViewer;

/// <summary>Shows the houses of places.</summary>
public sealed class Main : ViewerMain<View>;
