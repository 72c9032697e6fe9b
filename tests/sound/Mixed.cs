using System;
using System.Collections.Generic;
using Engine;

namespace Tests;

/// <summary>Takes a sound device's place: what the host plays comes out as samples.</summary>
internal sealed class Mixed : IDisposable
{
    private readonly EngineHost m_Host;
    private readonly Mixer m_Mixer = new();

    public Mixed(EngineHost host)
    {
        m_Host = host;
        host.Sound.Mixer = m_Mixer;
    }

    /// <summary>All that was heard on the left.</summary>
    public List<float> Left { get; } = [];

    /// <summary>Plays on; gives the loudest samples on both sides.</summary>
    public (float Left, float Right) Take(float seconds)
    {
        float[] output = new float[2 * (int)(seconds * Block.Rate)];
        m_Mixer.Mix(output);
        (float left, float right) = (0, 0);
        for (int i = 0; i < output.Length; i += 2)
        {
            Left.Add(output[i]);
            left = MathF.Max(left, MathF.Abs(output[i]));
            right = MathF.Max(right, MathF.Abs(output[i + 1]));
        }

        return (left, right);
    }

    public void Dispose() => m_Host.Sound.Mixer = null;
}
