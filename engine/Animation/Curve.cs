using System;

namespace Engine;

/// <summary>A point of a <see cref="Curve"/> with the slopes by which the curve comes in and goes out.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn, float SlopeOut);

/// <summary>A smooth line through keys, flat before the first and after the last.</summary>
public sealed class Curve
{
    private readonly CurveKey[] m_Keys;

    /// <param name="keys">In order of time.</param>
    public Curve(params ReadOnlySpan<CurveKey> keys)
    {
        m_Keys = keys.ToArray();
    }

    /// <summary>From 0 to 1 in a straight line.</summary>
    public static Curve Line { get; } = new(new CurveKey(0, 0, 0, 1), new CurveKey(1, 1, 1, 0));

    public ReadOnlySpan<CurveKey> Keys => m_Keys;

    /// <summary>Finds the slopes itself: smooth, never beyond the keys; two points make a straight line.</summary>
    public static Curve Smooth(params ReadOnlySpan<(float Time, float Value)> points)
    {
        CurveKey[] keys = new CurveKey[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float before = i > 0 ? Slope(points[i - 1], points[i]) : Slope(points[0], points[Math.Min(1, points.Length - 1)]);
            float after = i + 1 < points.Length ? Slope(points[i], points[i + 1]) : before;

            // The harmonic mean keeps the line between its neighbours; at a turn it is flat.
            float slope = i == 0 ? after : before * after <= 0 ? 0 : 2 * before * after / (before + after);
            keys[i] = new CurveKey(points[i].Time, points[i].Value, slope, slope);
        }

        return new Curve(keys);
    }

    public float Evaluate(float time)
    {
        if (m_Keys.Length == 0)
        {
            return 0;
        }

        if (!(time > m_Keys[0].Time))
        {
            return m_Keys[0].Value;
        }

        int next = 1;
        while (next < m_Keys.Length && m_Keys[next].Time < time)
        {
            next++;
        }

        return next == m_Keys.Length ? m_Keys[^1].Value : Between(m_Keys[next - 1], m_Keys[next], time);
    }

    private static float Between(CurveKey from, CurveKey to, float time)
    {
        float length = to.Time - from.Time;
        float t = (time - from.Time) / length;
        float t2 = t * t;
        float t3 = t2 * t;
        return (((2 * t3) - (3 * t2) + 1) * from.Value)
            + ((t3 - (2 * t2) + t) * length * from.SlopeOut)
            + (((3 * t2) - (2 * t3)) * to.Value)
            + ((t3 - t2) * length * to.SlopeIn);
    }

    private static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;
}
