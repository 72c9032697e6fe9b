namespace App.Sequence.Viewer.PropsViewer;

/// <summary>Shows what stands on blocks.</summary>
public sealed class Main : ViewerMain<View>;
