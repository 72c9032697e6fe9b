using System.Numerics;

namespace Engine;

/// <summary>What a recognizer knows of the movement it follows; it keeps one and fills it anew for each.</summary>
public class Gesture
{
    public GestureState State { get; internal set; }

    /// <summary>In pixels of the play area from its lower left, as all positions here.</summary>
    public Vector2 Position { get; set; }

    public Vector2 StartPosition { get; set; }

    /// <summary>Game time since it began, in seconds.</summary>
    public float ElapsedTime => (float)(Time.Elapsed - StartTime);

    /// <summary>The interface object under the first finger when it began, or none.</summary>
    public GameObject? StartSelection { get; internal set; }

    internal double StartTime { get; set; }
}

public enum GestureState
{
    /// <summary>Waits for the right fingers.</summary>
    Ready,
    InProgress,

    /// <summary>Recognized, or for one that lasts, over.</summary>
    Ended,
    Failed,

    /// <summary>Failed, and the same fingers may begin another at once.</summary>
    FailedAndRetry,
}
