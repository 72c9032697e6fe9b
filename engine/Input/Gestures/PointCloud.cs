using System;
using System.Numerics;

namespace Engine;

/// <summary>What a stroke looks like, wherever, however large and in whichever direction it was drawn: points at equal distances, about their middle, its longer side 1.</summary>
internal sealed class PointCloud
{
    private const int Count = 32;

    private readonly Vector2[] m_Points = new Vector2[Count];

    /// <param name="stroke">At least one point.</param>
    public PointCloud(ReadOnlySpan<Vector2> stroke)
    {
        Length = Measure(stroke);
        Spread(stroke);
        Fit();
    }

    public ReadOnlySpan<Vector2> Points => m_Points;

    /// <summary>Of the stroke as it was drawn.</summary>
    public float Length { get; }

    /// <summary>How far the points are on average from the nearest of the other, the worse of both ways.</summary>
    public float Differ(PointCloud other) => MathF.Max(Differ(m_Points, other.m_Points), Differ(other.m_Points, m_Points));

    private static float Measure(ReadOnlySpan<Vector2> stroke)
    {
        float length = 0;
        for (int i = 1; i < stroke.Length; i++)
        {
            length += Vector2.Distance(stroke[i - 1], stroke[i]);
        }

        return length;
    }

    private static float Differ(Vector2[] from, Vector2[] to)
    {
        float sum = 0;
        foreach (Vector2 point in from)
        {
            float nearest = float.MaxValue;
            foreach (Vector2 other in to)
            {
                nearest = MathF.Min(nearest, Vector2.DistanceSquared(point, other));
            }

            sum += MathF.Sqrt(nearest);
        }

        return sum / Count;
    }

    private void Spread(ReadOnlySpan<Vector2> stroke)
    {
        int next = 0;
        float way = 0;
        for (int i = 1; i < stroke.Length; i++)
        {
            float piece = Vector2.Distance(stroke[i - 1], stroke[i]);
            for (; next < Count && piece > 0 && Length * next / (Count - 1) <= way + piece; next++)
            {
                m_Points[next] = Vector2.Lerp(stroke[i - 1], stroke[i], ((Length * next / (Count - 1)) - way) / piece);
            }

            way += piece;
        }

        m_Points.AsSpan(next).Fill(stroke[^1]);
    }

    private void Fit()
    {
        Vector2 sum = Vector2.Zero;
        Vector2 min = m_Points[0];
        Vector2 max = m_Points[0];
        foreach (Vector2 point in m_Points)
        {
            sum += point;
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }

        float side = MathF.Max(max.X - min.X, max.Y - min.Y);
        for (int i = 0; i < Count; i++)
        {
            m_Points[i] = side > 0 ? (m_Points[i] - (sum / Count)) / side : Vector2.Zero;
        }
    }
}
