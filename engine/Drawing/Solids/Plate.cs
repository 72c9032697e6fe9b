/*
 * Builds a flat shape with a front, a back and walls between them. Build stretches the outline,
 * brings it into clockwise order and adds its corners once for each face. Triangulate then cuts
 * the outline into triangles by index, which serve both faces, and each edge gets a wall. The
 * normals of the walls and the ear test both rely on the clockwise order, so it must be settled
 * first.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>A shape cut out of card, upright, as thick as the depth of its size. Its outline counts from the object and is stretched by width and height.</summary>
public sealed class Plate : Solid
{
    [Authored] private Vector2[] m_Outline = [];

    /// <summary>The corners, in either direction, without crossing itself.</summary>
    public Vector2[] Outline
    {
        get => m_Outline;
        set
        {
            m_Outline = value;
            Reshape();
        }
    }

    internal override (float Number, int Sides, Vector2[]? Outline) Detail => (0, 0, m_Outline);

    internal override void Build(MeshBuilder builder)
    {
        if (m_Outline.Length < 3)
        {
            return;
        }

        // ConvertAll makes a new array, so reversing it below leaves the authored outline as it
        // is. The direction is judged after stretching, because a negative width or height turns
        // it round.
        Vector2[] outline = builder.Coarsen(Array.ConvertAll(m_Outline, corner => corner * new Vector2(Size.X, Size.Y)));
        if (Area(outline) > 0)
        {
            // Clockwise, as seen from the front, which looks towards -z.
            Array.Reverse(outline);
        }

        float half = Size.Z / 2;
        int front = builder.Vertices.Count;
        foreach (Vector2 corner in outline)
        {
            builder.Add(new Vector3(corner, -half), -Vector3.UnitZ);
        }

        int back = builder.Vertices.Count;
        foreach (Vector2 corner in outline)
        {
            builder.Add(new Vector3(corner, half), Vector3.UnitZ);
        }

        foreach ((int a, int b, int c) in Triangulate(outline))
        {
            builder.AddTriangle(front + a, front + b, front + c);
            // The back is seen from the other side, so two corners swap to turn the triangle
            // round.
            builder.AddTriangle(back + a, back + c, back + b);
        }

        // Walls no thicker than the grain are left out. Each wall has four corners of its own, as
        // its normal differs from those of the faces and the next wall.
        for (int i = 0; i < outline.Length && Size.Z > builder.Grain; i++)
        {
            Vector2 from = outline[i];
            Vector2 to = outline[(i + 1) % outline.Length];
            Vector2 along = to - from;
            // Clockwise, the outside lies to the left: a top edge running along (1, 0) gets the
            // normal (0, 1). Two equal corners have no direction, and normalizing zero would give
            // NaN.
            Vector3 normal = along == Vector2.Zero ? Vector3.UnitY : Vector3.Normalize(new Vector3(-along.Y, along.X, 0));
            builder.AddQuad(
                builder.Add(new Vector3(from, -half), normal), builder.Add(new Vector3(from, half), normal),
                builder.Add(new Vector3(to, half), normal), builder.Add(new Vector3(to, -half), normal));
        }
    }

    /// <summary>Positive when the corners run against the clock.</summary>
    private static float Area(ReadOnlySpan<Vector2> outline)
    {
        float area = 0;
        for (int i = 0; i < outline.Length; i++)
        {
            // For the unit square (0,0), (1,0), (1,1), (0,1) the products are 0, 1, 1, 0, which
            // makes an area of 1.
            area += Cross(outline[i], outline[(i + 1) % outline.Length]);
        }

        return area / 2;
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);

    /// <summary>Cuts off one ear after the other; the outline runs clockwise.</summary>
    private static List<(int A, int B, int C)> Triangulate(Vector2[] outline)
    {
        List<(int, int, int)> triangles = [];
        List<int> left = new(outline.Length);
        for (int i = 0; i < outline.Length; i++)
        {
            left.Add(i);
        }

        while (left.Count >= 3)
        {
            // If no ear is found, the last corner goes, so the loop ends in any case; n corners
            // give n - 2 triangles.
            int ear = left.Count - 1;
            for (int i = 0; i < left.Count; i++)
            {
                if (IsEar(outline, left, i))
                {
                    ear = i;
                    break;
                }
            }

            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }

        return triangles;
    }

    private static bool IsEar(Vector2[] outline, List<int> left, int at)
    {
        Vector2 a = outline[left[(at + left.Count - 1) % left.Count]];
        Vector2 b = outline[left[at]];
        Vector2 c = outline[left[(at + 1) % left.Count]];
        // In a clockwise outline a corner that sticks out has a negative product; a dent or a
        // straight run is no ear.
        if (Cross(b - a, c - b) >= 0)
        {
            return false;
        }

        foreach (int other in left)
        {
            Vector2 point = outline[other];
            // Points are compared by place, so doubles of the three corners don't block the ear;
            // others on its border do.
            if (point != a && point != b && point != c && Cross(b - a, point - a) <= 0 && Cross(c - b, point - b) <= 0 && Cross(a - c, point - c) <= 0)
            {
                return false;
            }
        }

        return true;
    }
}
