using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Adds up what plays, on the thread of the sound device: all in one room, and never too loud together.</summary>
internal sealed class Mixer
{
    private readonly Lock m_Lock = new();
    private readonly List<Playback> m_Playing = [];
    private readonly Room m_Room = new();
    private readonly Limiter m_Limiter = new();
    private readonly float[] m_Left = new float[Block.Size];
    private readonly float[] m_Right = new float[Block.Size];
    private readonly float[] m_Send = new float[Block.Size];
    private int m_Given = Block.Size;
    private float m_MusicGain = 1;

    /// <summary>Raised when there is something to hear for the first time.</summary>
    public event Action? Started;

    public void Add(Playback playback)
    {
        lock (m_Lock)
        {
            m_Playing.Add(playback);
        }

        Started?.Invoke();
        Started = null;
    }

    /// <summary>Fills left and right samples in turn.</summary>
    public void Mix(Span<float> output)
    {
        for (int i = 0; i + 1 < output.Length; i += 2)
        {
            if (m_Given == Block.Size)
            {
                MakeBlock();
                m_Given = 0;
            }

            output[i] = m_Left[m_Given];
            output[i + 1] = m_Right[m_Given++];
        }
    }

    private void MakeBlock()
    {
        Array.Clear(m_Left);
        Array.Clear(m_Right);
        Array.Clear(m_Send);
        lock (m_Lock)
        {
            StepBack();
            for (int i = m_Playing.Count - 1; i >= 0; i--)
            {
                Playback playback = m_Playing[i];
                if (!TryFill(playback) || playback.IsOver)
                {
                    playback.Release();
                    m_Playing.RemoveAt(i);
                }
            }
        }

        m_Room.Fill(m_Send, m_Left, m_Right);
        m_Limiter.Run(m_Left, m_Right);
    }

    /// <summary>False for one that can't be made. An exception would go on into the library of the device, and end the program.</summary>
    private bool TryFill(Playback playback)
    {
        try
        {
            playback.Fill(m_Left, m_Right, m_Send, playback.Score.IsMusic ? m_MusicGain : 1);
            return true;
        }
        catch (Exception exception)
        {
            Log.Failure(null, $"sound {playback.Score.Name}", exception);
            return false;
        }
    }

    /// <summary>Music makes way for a fanfare at once and comes back slowly.</summary>
    private void StepBack()
    {
        float ducks = 0;
        foreach (Playback playback in m_Playing)
        {
            ducks = MathF.Max(ducks, playback.IsPlaying && !playback.IsPaused ? playback.Score.Ducks : 0);
        }

        float wanted = Decibel.ToGain(-ducks);
        m_MusicGain += (wanted - m_MusicGain) * (wanted < m_MusicGain ? 0.02f : 0.002f);
    }
}
