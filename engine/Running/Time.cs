namespace Engine;

/// <summary>The clock as the current frame sees it, in seconds.</summary>
public static class Time
{
    public static int Frame => EngineHost.Current.Clock.Frame;

    /// <summary>Length of this frame in game time.</summary>
    public static float Delta => EngineHost.Current.Clock.Delta;

    /// <summary>Length of this frame at its usual speed.</summary>
    public static float UnscaledDelta => EngineHost.Current.Clock.UnscaledDelta;

    /// <summary>Real time since the frame before: a hitch counts in full, where fades go on from where they were.</summary>
    public static float RealDelta => EngineHost.Current.Clock.RealDelta;

    /// <summary>Game time since the start.</summary>
    public static double Elapsed => EngineHost.Current.Clock.Elapsed;

    /// <summary>Real time since the start; goes on while the game is in the background.</summary>
    public static double RealElapsed => EngineHost.Current.Clock.RealElapsed;

    /// <summary>How fast game time runs; 0 stands still.</summary>
    public static float Scale
    {
        get => EngineHost.Current.Clock.Scale;
        set => EngineHost.Current.Clock.Scale = value;
    }
}
