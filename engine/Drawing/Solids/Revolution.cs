using System;
using System.Numerics;

namespace Engine;

/// <summary>Turns an outline about the y axis into a body.</summary>
internal static class Revolution
{
    /// <summary>Below this cosine between two pieces of the outline, the edge between them is hard.</summary>
    private const float SmoothCosine = 0.75f;

    /// <param name="builder">Takes the corners.</param>
    /// <param name="outline">Distance from the axis and height, from the bottom up.</param>
    /// <param name="scale">Stretches the body.</param>
    /// <param name="sides">How many pieces a ring has.</param>
    /// <param name="isOpen">Leaves out the lids where the outline ends away from the axis.</param>
    public static void Build(MeshBuilder builder, ReadOnlySpan<Vector2> outline, Vector3 scale, int sides, bool isOpen)
    {
        if (outline.Length < 2)
        {
            return;
        }

        if (outline[0].X > 0 && !isOpen)
        {
            AddRing(builder, new Vector2(0, outline[0].Y), outline[0], -Vector2.UnitY, -Vector2.UnitY, scale, sides);
        }

        for (int i = 0; i + 1 < outline.Length; i++)
        {
            Vector2 normal = NormalOf(outline, i);
            AddRing(builder, outline[i], outline[i + 1], Soften(normal, NormalOf(outline, i - 1)), Soften(normal, NormalOf(outline, i + 1)), scale, sides);
        }

        if (outline[^1].X > 0 && !isOpen)
        {
            AddRing(builder, outline[^1], new Vector2(0, outline[^1].Y), Vector2.UnitY, Vector2.UnitY, scale, sides);
        }
    }

    /// <summary>Each piece of an outline in several, on a curve through its corners. Hard edges stay, and at the axis it closes like a ball.</summary>
    public static Vector2[] Bend(Vector2[] outline, int pieces)
    {
        if (pieces < 2 || outline.Length < 3)
        {
            return outline;
        }

        Vector2[] bent = new Vector2[((outline.Length - 1) * pieces) + 1];
        for (int i = 0; i + 1 < outline.Length; i++)
        {
            Vector2 from = outline[i];
            Vector2 to = outline[i + 1];
            float length = Vector2.Distance(from, to);
            Vector2 start = WayAt(outline, i, i) * length;
            Vector2 end = WayAt(outline, i, i + 1) * length;
            for (int piece = 0; piece < pieces; piece++)
            {
                float at = piece / (float)pieces;
                float rest = 1 - at;
                Vector2 place = (from * (rest * rest * (1 + (2 * at)))) + (to * (at * at * (3 - (2 * at)))) + (((start * rest) - (end * at)) * (at * rest));
                bent[(i * pieces) + piece] = Vector2.Max(place, new Vector2(0, float.MinValue));
            }
        }

        bent[^1] = outline[^1];
        return bent;
    }

    /// <summary>Where the curve of a piece goes at one of its corners.</summary>
    private static Vector2 WayAt(Vector2[] outline, int piece, int corner)
    {
        Vector2 own = NormalOf(outline, piece);
        bool isEnd = corner == 0 || corner == outline.Length - 1;
        Vector2 normal = isEnd && outline[corner].X == 0 ? Soften(own, new Vector2(0, corner == 0 ? -1 : 1))
            : Soften(own, NormalOf(outline, corner == piece ? piece - 1 : piece + 1));
        return new Vector2(-normal.Y, normal.X);
    }

    /// <summary>Points out of the body; zero beyond the ends.</summary>
    private static Vector2 NormalOf(ReadOnlySpan<Vector2> outline, int piece)
    {
        if (piece < 0 || piece + 1 >= outline.Length)
        {
            return Vector2.Zero;
        }

        Vector2 along = outline[piece + 1] - outline[piece];
        return along == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new Vector2(along.Y, -along.X));
    }

    private static Vector2 Soften(Vector2 own, Vector2 next) => Vector2.Dot(own, next) > SmoothCosine ? Vector2.Normalize(own + next) : own;

    private static void AddRing(MeshBuilder builder, Vector2 low, Vector2 high, Vector2 lowNormal, Vector2 highNormal, Vector3 scale, int sides)
    {
        int first = builder.Vertices.Count;
        for (int side = 0; side <= sides; side++)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / sides);
            Add(builder, low, lowNormal, sin, cos, scale);
            Add(builder, high, highNormal, sin, cos, scale);
        }

        for (int side = 0; side < sides; side++)
        {
            int at = first + (side * 2);
            if (low.X > 0)
            {
                builder.AddTriangle(at, at + 3, at + 2);
            }

            if (high.X > 0)
            {
                builder.AddTriangle(at, at + 1, at + 3);
            }
        }
    }

    private static void Add(MeshBuilder builder, Vector2 point, Vector2 normal, float sin, float cos, Vector3 scale)
    {
        Vector3 outward = new Vector3(normal.X * cos, normal.Y, normal.X * sin) / Vector3.Max(Vector3.Abs(scale), new Vector3(1e-6f));
        builder.Add(new Vector3(point.X * cos, point.Y, point.X * sin) * scale, outward == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(outward));
    }
}
