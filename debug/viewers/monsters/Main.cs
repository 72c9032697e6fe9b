namespace App.Sequence.Viewer.MonsterViewer;

/// <summary>Shows the models of monsters and their motions.</summary>
public sealed class Main : ViewerMain<View>;
