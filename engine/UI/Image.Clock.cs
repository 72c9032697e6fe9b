using System;
using System.Numerics;

namespace Engine;

/// <content>Pictures that fill around their middle, such as gauges that are rings.</content>
public partial class Image
{
    /// <summary>The hand stands at a corner of the rectangle after so many eighths of a turn.</summary>
    private static readonly float[] s_Corners = [1, 3, 5, 7];

    private void FillClock(VertexHelper vertices, Rect rect, Sprite? sprite)
    {
        if (sprite is not null)
        {
            Vector2 stretch = rect.Size / sprite.Size;
            vertices.Use(sprite, MathF.Max(MathF.Abs(stretch.X), MathF.Abs(stretch.Y)), isAlone: true);
        }

        float end = 8 * float.Clamp(m_FillAmount, 0, 1);
        if (end == 0)
        {
            return;
        }

        int middle = vertices.VertexCount;
        AddCorner(vertices, rect, Vector2.Zero);
        AddCorner(vertices, rect, PointAt(0));
        foreach (float corner in s_Corners)
        {
            if (corner < end)
            {
                AddCorner(vertices, rect, PointAt(corner));
            }
        }

        AddCorner(vertices, rect, PointAt(end));
        for (int i = middle + 1; i + 1 < vertices.VertexCount; i++)
        {
            vertices.AddTriangle(middle, i, i + 1);
        }
    }

    /// <summary>Where the hand crosses the edge of a square from -0.5 to 0.5.</summary>
    private static Vector2 PointAt(float eighths)
    {
        (float x, float y) = MathF.SinCos(eighths * MathF.PI / 4);
        return new Vector2(x, y) / (2 * MathF.Max(MathF.Abs(x), MathF.Abs(y)));
    }

    private void AddCorner(VertexHelper vertices, Rect rect, Vector2 point) =>
        vertices.AddVertex(new Vector3(rect.Center + (point * rect.Size), 0), Color, point + new Vector2(0.5f));
}
