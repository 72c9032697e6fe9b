/*
 * Builds the rim from the letters' own triangles: ModifyMesh repeats the whole mesh once for each
 * of eight ways, shifted by the width and in the rim's colour, and puts the untouched letters
 * after them. A letter of 6 corners thus leaves with 54. A new colour only marks the text's
 * vertices dirty.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>An edge around the letters on its object, so that they can be read on any ground.</summary>
public sealed class TextRim : Component, IMeshEffect
{
    /// <summary>
    /// Diagonals use 0.7 because their length is then about 0.99, which keeps the rim as wide there
    /// as at the sides.
    /// </summary>
    private static readonly Vector2[] s_Ways = [new(1, 0), new(0.7f, 0.7f), new(0, 1), new(-0.7f, 0.7f), new(-1, 0), new(-0.7f, -0.7f), new(0, -1), new(0.7f, -0.7f)];

    [Authored] private Color m_Color = Color.White;
    [Authored] private float m_Width = 2;

    private readonly List<UIVertex> m_Letters = [];
    private readonly List<UIVertex> m_Corners = [];
    private Text? m_Text;

    public Color color
    {
        get => m_Color;
        set
        {
            if (m_Color != value)
            {
                m_Color = value;
                m_Text?.SetVerticesDirty();
            }
        }
    }

    public void ModifyMesh(VertexHelper vertices)
    {
        m_Letters.Clear();
        m_Corners.Clear();
        vertices.GetTriangles(m_Letters);
        foreach (Vector2 way in s_Ways)
        {
            Vector3 shift = new(way * m_Width, 0);
            foreach (UIVertex corner in m_Letters)
            {
                m_Corners.Add(corner with { Position = corner.Position + shift, Color = m_Color });
            }
        }

        // Must come last: triangles are drawn in list order, so the letters cover the copies.
        m_Corners.AddRange(m_Letters);
        vertices.SetTriangles(m_Corners);
    }

    protected override void OnCreate() => m_Text = GetComponent<Text>();
}
