using System;

namespace App.Sequence.Battle.Effects;

/// <summary>When something that is shaken jolts, and how hard: the first time at once, then less and less.</summary>
internal sealed class Jolts
{
    private float m_LastTime;
    private float m_RemainTime;

    /// <summary>Also while it shakes: from full strength again.</summary>
    /// <param name="seconds">How long.</param>
    /// <param name="interval">Seconds from one jolt to the next.</param>
    public void Begin(float seconds, float interval) => (m_LastTime, m_RemainTime) = (seconds + interval, seconds);

    /// <param name="deltaTime">Of the frame.</param>
    /// <param name="seconds">As at its begin.</param>
    /// <param name="interval">As at its begin.</param>
    /// <param name="strength">Of a jolt in this frame, up to 1; none without one.</param>
    /// <returns>Whether it goes on.</returns>
    public bool Update(float deltaTime, float seconds, float interval, out float? strength)
    {
        strength = null;
        if (deltaTime > m_RemainTime)
        {
            return false;
        }

        m_RemainTime -= deltaTime;
        if (m_LastTime - m_RemainTime >= interval)
        {
            m_LastTime = m_RemainTime;
            strength = MathF.Pow(Math.Clamp(m_RemainTime / seconds, 0, 1), 2);
        }

        return true;
    }
}
