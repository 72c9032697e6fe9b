/*
 * Keeps scaled game time beside unscaled real time; EngineHost.Step moves both through Advance, or
 * only the real time through Skip while paused.
 */
using System;

namespace Engine;

/// <summary>Counts frames and their time; the host moves it.</summary>
internal sealed class Clock
{
    private float m_Scale = 1;

    public int Frame { get; private set; }

    public float Delta { get; private set; }

    public float UnscaledDelta { get; private set; }

    public float RealDelta { get; private set; }

    public double Elapsed { get; private set; }

    public double RealElapsed { get; private set; }

    public float Scale
    {
        get => m_Scale;
        // Negative values become 0, which halts Elapsed while Frame still counts.
        set => m_Scale = MathF.Max(value, 0);
    }

    public void Advance(float seconds, float hitch)
    {
        Frame++;
        UnscaledDelta = seconds;
        Delta = seconds * m_Scale;
        // At scale 0.5, 0.04 seconds with a 0.1 hitch add 0.02 here but 0.14 to RealElapsed.
        Elapsed += Delta;
        RealDelta = seconds + hitch;
        RealElapsed += RealDelta;
    }

    /// <summary>Real time that passed without frames.</summary>
    public void Skip(double seconds) => RealElapsed += seconds;
}
