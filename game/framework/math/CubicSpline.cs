using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>A smooth curve through a row of points, on which something can fly at constant speed.</summary>
public sealed class CubicSpline
{
    /// <summary>One for each point: where the curve is after it is A + u (B + u (C + u D)), with u from 0 to 1.</summary>
    private Segment[] m_Segments = [];

    /// <summary>The way to each of the steps, from 0 on.</summary>
    private float[] m_NodeDistances = new float[21];

    public float length { get; private set; }

    /// <summary>Into how many equal steps the curve is cut to measure it.</summary>
    public int nonuniformAccuracy
    {
        get => m_NodeDistances.Length - 1;
        set
        {
            int steps = System.Math.Max(value, 0);
            if (steps != nonuniformAccuracy)
            {
                m_NodeDistances = new float[steps + 1];
                CalculateDistances();
            }
        }
    }

    public void RegisterNodes(ReadOnlySpan<Vector3> nodes)
    {
        Array.Resize(ref m_Segments, nodes.Length);
        FindBends(nodes);
        for (int i = 0; i < nodes.Length; i++)
        {
            Segment one = m_Segments[i];
            Vector3 next = i + 1 < nodes.Length ? m_Segments[i + 1].C : one.C;
            Vector3 d = (next - one.C) / 3;
            m_Segments[i] = new Segment(nodes[i], i + 1 < nodes.Length ? nodes[i + 1] - nodes[i] - one.C - d : default, one.C, d);
        }

        CalculateDistances();
    }

    /// <param name="rate">From 0, the first point, to 1, the last one; each stretch between two points takes the same share.</param>
    public Vector3 Evaluate(float rate)
    {
        if (m_Segments.Length == 0)
        {
            return Vector3.Zero;
        }

        float at = System.Math.Clamp(rate, 0, 1) * (m_Segments.Length - 1);
        Segment one = m_Segments[(int)at];
        float u = at - (int)at;
        return one.A + (u * (one.B + (u * (one.C + (u * one.D)))));
    }

    /// <summary>Where something is that has flown for some time.</summary>
    public Vector3 EvaluateNonuniform(out bool isEnd, float speed, float elapsedTime)
    {
        float way = speed * elapsedTime;
        isEnd = way > 0 && way >= length;
        return Evaluate(isEnd ? 1 : way <= 0 ? 0 : FindRate(way));
    }

    /// <summary>A natural spline, which is straight at its ends: solves for how much it bends at each point.</summary>
    private void FindBends(ReadOnlySpan<Vector3> nodes)
    {
        Span<float> weights = nodes.Length <= 64 ? stackalloc float[nodes.Length] : new float[nodes.Length];
        weights.Clear();
        Array.Clear(m_Segments);
        for (int i = 1; i < nodes.Length - 1; i++)
        {
            float rest = 4 - weights[i - 1];
            m_Segments[i].C = ((3 * (nodes[i - 1] - (2 * nodes[i]) + nodes[i + 1])) - m_Segments[i - 1].C) / rest;
            weights[i] = 1 / rest;
        }

        for (int i = nodes.Length - 2; i > 0; i--)
        {
            m_Segments[i].C -= m_Segments[i + 1].C * weights[i];
        }
    }

    private void CalculateDistances()
    {
        length = 0;
        Vector3 previous = Evaluate(0);
        for (int i = 1; i < m_NodeDistances.Length; i++)
        {
            Vector3 point = Evaluate(i / (float)nonuniformAccuracy);
            length += Vector3.Distance(previous, point);
            m_NodeDistances[i] = length;
            previous = point;
        }
    }

    private float FindRate(float way)
    {
        int found = Array.BinarySearch(m_NodeDistances, way);
        int step = found >= 0 ? found : ~found - 1;
        float start = m_NodeDistances[step];
        return (step + ((way - start) / (m_NodeDistances[step + 1] - start))) / nonuniformAccuracy;
    }

    private record struct Segment(Vector3 A, Vector3 B, Vector3 C, Vector3 D);
}
