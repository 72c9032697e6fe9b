/*
 * Builds the mesh of a nine-slice sprite with colours in its vertices. OnPopulate hands over to
 * GenerateSprites, which cuts rectangle and sprite at the borders into three by three cells. The
 * centre cell goes to AddGX, which splits it into one quad for each span between colour stops; the
 * other eight are single quads that use only the first and the last stop's colour. Without a
 * sprite the base class draws instead.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>A sliced sprite whose colour runs from left to right over any number of stops. Its own colour doesn't tint it.</summary>
public sealed class GradationImage : Graphic
{
    [Authored] private Sprite? m_Sprite;
    [Authored] private Gradation[] m_Gradations = [];

    public override Vector2 PreferredSize => m_Sprite?.Size ?? Vector2.Zero;

    public override void SetNativeSize()
    {
        if (m_Sprite is not null)
        {
            // With both anchors at one point, SizeDelta is the size itself; with anchors apart it
            // would be added to the span between them.
            RectTransform.AnchorMax = RectTransform.AnchorMin;
            RectTransform.SizeDelta = m_Sprite.Size;
        }
    }

    protected override void OnPopulate(VertexHelper vertices)
    {
        if (m_Sprite.IsNull())
        {
            base.OnPopulate(vertices);
        }
        else
        {
            vertices.Use(m_Sprite);
            GenerateSprites(vertices, m_Sprite);
        }
    }

    /// <summary>Borders that are too wide for the rectangle shrink alike, so that they meet.</summary>
    private static Vector4 GetAdjustedBorders(Vector4 border, Rect rect)
    {
        // Capped at 1, so borders only shrink: left 30 and right 10 in a width of 20 get the
        // factor 0.5 and become 15 and 5. The tiny minimum avoids a division by zero without
        // borders.
        float across = float.Min(1, rect.Width / float.Max(border.X + border.Z, 1e-6f));
        float up = float.Min(1, rect.Height / float.Max(border.Y + border.W, 1e-6f));
        return border * new Vector4(across, up, across, up);
    }

    private static void AddQuadGX(VertexHelper vertices, Vector2 posMin, Vector2 posMax, Color colorMin, Color colorMax, Vector2 uvMin, Vector2 uvMax)
    {
        // Indices count from the vertices already added, so quads can follow one another in one
        // mesh. Left vertices take colorMin and right ones colorMax, which makes the colour run
        // across.
        int first = vertices.VertexCount;
        vertices.AddVertex(new Vector3(posMin, 0), colorMin, uvMin);
        vertices.AddVertex(new Vector3(posMin.X, posMax.Y, 0), colorMin, new Vector2(uvMin.X, uvMax.Y));
        vertices.AddVertex(new Vector3(posMax, 0), colorMax, uvMax);
        vertices.AddVertex(new Vector3(posMax.X, posMin.Y, 0), colorMax, new Vector2(uvMax.X, uvMin.Y));
        vertices.AddTriangle(first, first + 1, first + 2);
        vertices.AddTriangle(first + 2, first + 3, first);
    }

    private void GenerateSprites(VertexHelper vertices, Sprite sprite)
    {
        Rect rect = RectTransform.Rect;
        Vector4 border = GetAdjustedBorders(sprite.Border, rect);
        // Texture cuts use the sprite's own borders, not the adjusted ones, so a shrunken border
        // still shows its whole part of the sprite.
        Vector2 low = new(sprite.Border.X, sprite.Border.Y);
        Vector2 high = new(sprite.Border.Z, sprite.Border.W);
        System.ReadOnlySpan<ScratchVertex> corners =
        [
            new(rect.Min, Vector2.Zero),
            new(rect.Min + new Vector2(border.X, border.Y), low / sprite.Size),
            new(rect.Max - new Vector2(border.Z, border.W), Vector2.One - (high / sprite.Size)),
            new(rect.Max, Vector2.One),
        ];
        Color left = m_Gradations is [var first, ..] ? first.color : Color.White;
        Color right = m_Gradations is [.., var last] ? last.color : Color.White;
        // One colour for each vertical cut: the left column is plain, the middle one runs from
        // left to right, and the right one is plain again.
        System.ReadOnlySpan<Color> colors = [left, left, right, right];
        for (int x = 0; x < 3; x++)
        {
            for (int y = 0; y < 3; y++)
            {
                if (x == 1 && y == 1)
                {
                    AddGX(vertices, corners[1], corners[2]);
                    continue;
                }

                AddQuadGX(
                    vertices,
                    new Vector2(corners[x].xy.X, corners[y].xy.Y),
                    new Vector2(corners[x + 1].xy.X, corners[y + 1].xy.Y),
                    colors[x],
                    colors[x + 1],
                    new Vector2(corners[x].uv.X, corners[y].uv.Y),
                    new Vector2(corners[x + 1].uv.X, corners[y + 1].uv.Y));
            }
        }
    }

    /// <summary>Fills the middle with the stops; before the first and after the last the colour stays.</summary>
    private void AddGX(VertexHelper vertices, ScratchVertex min, ScratchVertex max)
    {
        // Without stops the centre stays empty, while the cells around it are white.
        if (m_Gradations.Length == 0)
        {
            return;
        }

        Gradation before = m_Gradations[0];
        Add(0, before.ratio, before.color, before.color);
        // Stops at 0.2 red and 0.6 blue give red up to 0.2, a run from red to blue up to 0.6, and
        // blue to the end. The first pass spans nothing, as it compares the first stop with
        // itself. Stops must be in ascending order, since nothing sorts them here.
        foreach (Gradation gradation in m_Gradations)
        {
            Add(before.ratio, gradation.ratio, before.color, gradation.color);
            before = gradation;
        }

        Add(before.ratio, 1, before.color, before.color);

        void Add(float from, float to, Color left, Color right)
        {
            // Skips empty spans, such as before a stop at 0. Two stops at the same ratio thus make
            // a hard edge.
            if (from < to)
            {
                AddQuadGX(
                    vertices,
                    min.xy with { X = float.Lerp(min.xy.X, max.xy.X, from) },
                    max.xy with { X = float.Lerp(min.xy.X, max.xy.X, to) },
                    left,
                    right,
                    min.uv with { X = float.Lerp(min.uv.X, max.uv.X, from) },
                    max.uv with { X = float.Lerp(min.uv.X, max.uv.X, to) });
            }
        }
    }

    /// <summary>A colour at a place across the middle, from 0 at its left edge to 1.</summary>
    public sealed class Gradation
    {
        [Authored] private float m_Ratio;
        [Authored] private Color m_Color = Color.White;

        public float ratio => m_Ratio;

        public Color color => m_Color;
    }

    /// <summary>
    /// A cut through the rectangle and the same cut through the sprite. Cells mix the X of one with
    /// the Y of another, so four of them describe the whole grid.
    /// </summary>
    private readonly record struct ScratchVertex(Vector2 xy, Vector2 uv);
}
