namespace Engine;

public enum FingerPhase
{
    /// <summary>Not on the screen; the mouse hovers.</summary>
    None,
    Started,
    Updated,
    Ended,
}
