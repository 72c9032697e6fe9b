using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Draws strokes through points of the world, such as what a finger has drawn or the edges of a shape.</summary>
public sealed class LineRenderer : RibbonRenderer
{
    private readonly List<Vector3> m_Points = [];
    private readonly List<(int First, Color Color)> m_Strokes = [];
    private Matrix4x4 m_View;
    private bool m_IsChanged;

    /// <summary>Adds a stroke; those before it stay.</summary>
    /// <param name="points">At least two, or nothing shows.</param>
    /// <param name="color">On top of the renderer's own.</param>
    public void Add(ReadOnlySpan<Vector3> points, Color? color = null)
    {
        m_IsChanged = true;
        m_Strokes.Add((m_Points.Count, color ?? Color.White));
        m_Points.AddRange(points);
    }

    public void Clear()
    {
        m_IsChanged = true;
        m_Points.Clear();
        m_Strokes.Clear();
    }

    protected override void OnEnable()
    {
        Material ??= new Material(Shader.PlainBlended);
        base.OnEnable();
        m_IsChanged = true;
    }

    protected override void OnLateUpdate()
    {
        if (EngineHost.Current.Drawing.FindCamera(GameObject.Layer) is not { } camera || (!m_IsChanged && (m_Points.Count == 0 || camera.ViewMatrix == m_View)))
        {
            return;
        }

        m_IsChanged = false;
        m_View = camera.ViewMatrix;
        for (int i = 0; i < m_Strokes.Count; i++)
        {
            int first = m_Strokes[i].First;
            int last = (i + 1 < m_Strokes.Count ? m_Strokes[i + 1].First : m_Points.Count) - 1;
            for (int k = first; k <= last; k++)
            {
                Vector3 way = m_Points[int.Min(k + 1, last)] - m_Points[int.Max(k - 1, first)];
                AddPoint(camera, m_Points[k], way, Width, m_Strokes[i].Color, k == first);
            }
        }

        ShowPoints();
    }
}
