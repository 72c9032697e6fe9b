using System;
using System.Numerics;

namespace Engine;

/// <summary>A box, with round edges if need be.</summary>
public sealed class Box : Solid
{
    private const int RoundPieces = 3;

    [Authored] private float m_Round;

    /// <summary>The radius of its edges.</summary>
    public float Round
    {
        get => m_Round;
        set
        {
            m_Round = value;
            Reshape();
        }
    }

    internal override (float Number, Vector2[]? Outline) Detail => (m_Round, null);

    internal override void Build(MeshBuilder builder)
    {
        Vector3 half = Size / 2;
        float round = Math.Clamp(m_Round, 0, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));
        for (int axis = 0; axis < 3; axis++)
        {
            AddSide(builder, half, round, axis, -1);
            AddSide(builder, half, round, axis, 1);
        }
    }

    private static void AddSide(MeshBuilder builder, Vector3 half, float round, int axis, int sign)
    {
        int across = (axis + 1) % 3;
        int up = (axis + 2) % 3;
        int lines = round > 0 ? (RoundPieces + 1) * 2 : 2;
        int first = builder.Vertices.Count;
        for (int i = 0; i < lines; i++)
        {
            for (int k = 0; k < lines; k++)
            {
                Vector3 onCube = default;
                onCube[axis] = half[axis] * sign;
                onCube[across] = Line(half[across], round, i, lines);
                onCube[up] = Line(half[up], round, k, lines);

                // The round parts are those around the smaller box inside.
                Vector3 inside = half - new Vector3(round);
                Vector3 core = Vector3.Clamp(onCube, -inside, inside);
                Vector3 normal = default;
                normal[axis] = sign;
                normal = round > 0 ? Vector3.Normalize(onCube - core) : normal;
                builder.Add(round > 0 ? core + (normal * round) : onCube, normal);
            }
        }

        for (int i = 0; i + 1 < lines; i++)
        {
            for (int k = 0; k + 1 < lines; k++)
            {
                int at = first + (i * lines) + k;
                if (sign > 0)
                {
                    builder.AddQuad(at, at + lines, at + lines + 1, at + 1);
                }
                else
                {
                    builder.AddQuad(at, at + 1, at + lines + 1, at + lines);
                }
            }
        }
    }

    /// <summary>Where a line of the grid lies: close together along the edges, so that each piece turns by the same angle.</summary>
    private static float Line(float half, float round, int line, int lines)
    {
        int last = lines - 1;
        if (line > last / 2)
        {
            return -Line(half, round, last - line, lines);
        }

        return round > 0 ? -half + round - (round * MathF.Tan((RoundPieces - line) * MathF.PI / 4 / RoundPieces)) : -half;
    }
}
