namespace App.Sequence.Viewer.EffectViewer;

/// <summary>Plays every effect.</summary>
public sealed class Main : ViewerMain<View>;
