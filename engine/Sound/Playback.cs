using System;

namespace Engine;

/// <summary>One cue that was started. Whatever is asked of it happens within a few milliseconds and never with a click.</summary>
internal sealed class Playback(Score score)
{
    /// <summary>How far the volume goes to what is wanted in a block: there in about 30 milliseconds.</summary>
    private const float Haste = 0.12f;

    private readonly ScorePlayer m_Player = new(score);
    private float m_LeftNow = 1;
    private float m_RightNow = 1;
    private float m_Fade = 1;
    private float m_FadeStep;
    private bool m_IsHeard;

    public Score Score => score;

    /// <summary>The wanted volumes: category, distance and side in one.</summary>
    public float Left { get; set; } = 1;

    public float Right { get; set; } = 1;

    public bool IsPaused { get; set; }

    public bool IsOver => m_Player.IsOver || m_Fade <= 0;

    /// <summary>Whether notes are still to come; after that it only rings out.</summary>
    public bool IsPlaying => !IsOver && (score.Loops || m_Player.Position < score.End);

    /// <summary>Lets it fade away.</summary>
    public void Stop(float seconds) => m_FadeStep = MathF.Max(m_FadeStep, Block.Seconds / MathF.Max(seconds, 0.02f));

    /// <summary>Gives back what still sounded when it was stopped.</summary>
    public void Release() => m_Player.Release();

    /// <summary>Adds the next block. A paused one is silent and waits.</summary>
    public void Fill(Span<float> left, Span<float> right, Span<float> room, float gain)
    {
        float wantedLeft = IsPaused ? 0 : Left * gain;
        float wantedRight = IsPaused ? 0 : Right * gain;
        if (!m_IsHeard)
        {
            (m_LeftNow, m_RightNow, m_IsHeard) = (wantedLeft, wantedRight, true);
        }

        if (IsPaused && m_LeftNow + m_RightNow < 1e-4f)
        {
            m_Fade = m_FadeStep > 0 ? 0 : m_Fade;
            return;
        }

        Span<float> ownLeft = stackalloc float[Block.Size];
        Span<float> ownRight = stackalloc float[Block.Size];
        Span<float> ownRoom = stackalloc float[Block.Size];
        ownLeft.Clear();
        ownRight.Clear();
        ownRoom.Clear();
        m_Player.Fill(ownLeft, ownRight, ownRoom);
        CheckNumbers(ownLeft, ownRight, ownRoom);
        float fade = MathF.Max(m_Fade - m_FadeStep, 0);
        Ramp leftRamp = new(ref m_LeftNow, wantedLeft, m_Fade, fade);
        Ramp rightRamp = new(ref m_RightNow, wantedRight, m_Fade, fade);
        m_Fade = fade;
        for (int i = 0; i < Block.Size; i++)
        {
            float l = leftRamp.At(i);
            float r = rightRamp.At(i);
            left[i] += ownLeft[i] * l;
            right[i] += ownRight[i] * r;
            room[i] += ownRoom[i] * 0.5f * (l + r);
        }
    }

    /// <summary>What is no number would stay in the echo of all other sounds.</summary>
    private static void CheckNumbers(ReadOnlySpan<float> left, ReadOnlySpan<float> right, ReadOnlySpan<float> room)
    {
        float sum = 0;
        for (int i = 0; i < Block.Size; i++)
        {
            sum += left[i] + right[i] + room[i];
        }

        if (!float.IsFinite(sum))
        {
            throw new InvalidOperationException("What its instruments give are no numbers.");
        }
    }

    private readonly struct Ramp
    {
        private readonly float m_From;
        private readonly float m_Step;

        public Ramp(ref float now, float wanted, float fadeFrom, float fadeTo)
        {
            m_From = now * fadeFrom;
            now += (wanted - now) * Haste;
            m_Step = ((now * fadeTo) - m_From) / Block.Size;
        }

        public float At(int i) => m_From + (m_Step * i);
    }
}
