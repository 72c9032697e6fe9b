using System;
using System.Numerics;
using App.Field.Effects;
using Fwk.Core;

namespace App.Sequence.Battle;

/// <summary>The shield of a fight: up for some seconds, wherever the finger holds it.</summary>
public sealed class GuardEffectWork : EffectPlayer.IUpdater
{
    private float m_Duration;
    private float m_ElapsedTime;

    public Vector3 position { get; set; }

    public Quaternion rotation => Quaternion.Identity;

    public Vector3 scale => Vector3.One;

    public bool active { get; private set; }

    public Action? onStart { private get; set; }

    public Action? onFinish { private get; set; }

    /// <summary>Raises it, unless it is up.</summary>
    public void Play(float duration)
    {
        if (!active)
        {
            (active, m_ElapsedTime, m_Duration) = (true, 0, duration);
            onStart.Call();
        }
    }

    /// <summary>Lowers it, if it is up.</summary>
    public void Stop()
    {
        if (active)
        {
            active = false;
            onFinish.Call();
        }
    }

    /// <summary>Once a frame.</summary>
    public void Update(float deltaTime)
    {
        m_ElapsedTime += deltaTime;
        if (m_ElapsedTime >= m_Duration)
        {
            Stop();
        }
    }
}
