using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>A smooth curve through a row of points; each stretch between two of them takes the same share.</summary>
public sealed class CubicSpline : BaseLine
{
    /// <summary>One for each point: where the curve is after it is A + u (B + u (C + u D)), with u from 0 to 1.</summary>
    private Segment[] m_Segments = [];

    public override Vector3 Evaluate(float rate)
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

    protected override void OnRegisterNodes(ReadOnlySpan<Vector3> nodes)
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

    private record struct Segment(Vector3 A, Vector3 B, Vector3 C, Vector3 D);
}
