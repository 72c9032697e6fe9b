using System;
using System.Numerics;
using Engine;

namespace App.UI;

/// <summary>The way along the ranks: what the player has gone, what waits to be added, and what is left. It follows their bow.</summary>
public sealed class RankExpBar : Graphic
{
    /// <summary>Pieces of the bow across the view.</summary>
    private const int Pieces = 40;

    [Authored] private float m_Thickness = 20;
    [Authored] private Color m_Earned = Color.White;
    [Authored] private Color m_Track = Color.White;

    private RankArc m_Arc;
    private float m_Middle;
    private float m_End;

    internal void Initialize(RankArc arc)
    {
        m_Arc = arc;
        SetVerticesDirty();
    }

    /// <summary>Its own colour is that of what waits, between these two places of the view.</summary>
    internal void Draw(float middle, float end)
    {
        if (middle != m_Middle || end != m_End)
        {
            (m_Middle, m_End) = (middle, end);
            SetVerticesDirty();
        }
    }

    protected override void OnPopulate(VertexHelper vertices)
    {
        float width = RectTransform.Rect.Width;
        float middle = Math.Clamp(m_Middle, 0, width);
        float end = Math.Clamp(m_End, middle, width);
        AddSpan(vertices, 0, middle, m_Earned);
        AddSpan(vertices, middle, end, Color);
        AddSpan(vertices, end, width, m_Track);
    }

    private void AddSpan(VertexHelper vertices, float from, float to, Color color)
    {
        if (from >= to)
        {
            return;
        }

        Rect rect = RectTransform.Rect;
        int pieces = int.Max((int)MathF.Ceiling(Pieces * (to - from) / rect.Width), 1);
        int first = vertices.VertexCount;
        for (int i = 0; i <= pieces; i++)
        {
            float x = float.Lerp(from, to, (float)i / pieces);
            float distance = m_Arc.GetDistance(x);

            // Straight across the bow, so that it is as thick at its ends.
            Vector2 across = m_Arc.GetOutward(distance);
            Vector2 place = new(rect.X + x, rect.YMax + m_Arc.GetHeight(distance));
            vertices.AddVertex(new Vector3(place + (across * m_Thickness / 2), 0), color);
            vertices.AddVertex(new Vector3(place - (across * m_Thickness / 2), 0), color);
            if (i > 0)
            {
                int last = first + (i * 2);
                vertices.AddTriangle(last - 2, last - 1, last);
                vertices.AddTriangle(last, last - 1, last + 1);
            }
        }
    }
}
