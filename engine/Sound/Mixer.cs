using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Adds up what plays, on the thread of the sound device.</summary>
internal sealed class Mixer
{
    private readonly Lock m_Lock = new();
    private readonly List<SoundHandle> m_Playing = [];

    /// <summary>Raised when there is something to hear for the first time.</summary>
    public event Action? Started;

    public void Add(SoundHandle handle)
    {
        lock (m_Lock)
        {
            m_Playing.Add(handle);
        }

        Started?.Invoke();
        Started = null;
    }

    public void Remove(SoundHandle handle)
    {
        lock (m_Lock)
        {
            m_Playing.Remove(handle);
        }
    }

    /// <summary>Fills left and right samples in turn.</summary>
    public void Mix(Span<float> output)
    {
        output.Clear();
        lock (m_Lock)
        {
            foreach (SoundHandle handle in m_Playing)
            {
                if (!handle.IsPaused && handle.Status == SoundStatus.Playing)
                {
                    Mix(handle, output);
                }
            }
        }

        for (int i = 0; i < output.Length; i++)
        {
            output[i] = Math.Clamp(output[i], -1, 1);
        }
    }

    private static void Mix(SoundHandle handle, Span<float> output)
    {
        float[] samples = handle.Samples!;
        int at = handle.Position;
        for (int i = 0; i + 1 < output.Length && samples.Length > 0; i += 2)
        {
            if (at >= samples.Length)
            {
                if (!handle.Cue.Loops)
                {
                    break;
                }

                at = 0;
            }

            output[i] += samples[at] * handle.Left;
            output[i + 1] += samples[at] * handle.Right;
            at++;
        }

        handle.Position = at;
    }
}
