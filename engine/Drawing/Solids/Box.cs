using System;
using System.Numerics;

namespace Engine;

/// <summary>A box, with round edges if need be.</summary>
public sealed class Box : Solid
{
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

    internal override (float Number, int Sides, Vector2[]? Outline) Detail => (m_Round, 0, null);

    internal override void Build(MeshBuilder builder)
    {
        Vector3 half = Size / 2;
        float round = Math.Clamp(m_Round, 0, MathF.Min(half.X, MathF.Min(half.Y, half.Z)));

        // Pieces of an edge on either side of it.
        int pieces = round * 0.4f <= builder.Grain ? 0 : round * 0.08f <= builder.Grain ? 1 : 3;
        round = pieces == 0 ? 0 : round;
        for (int axis = 0; axis < 3; axis++)
        {
            if (IsEdge(builder, axis))
            {
                continue;
            }

            AddSide(builder, half, round, pieces, axis, -1);
            AddSide(builder, half, round, pieces, axis, 1);
        }
    }

    /// <summary>A side of a thin plate that is too narrow to be seen.</summary>
    private bool IsEdge(MeshBuilder builder, int axis)
    {
        float across = Size[(axis + 1) % 3];
        float up = Size[(axis + 2) % 3];
        return MathF.Min(across, up) <= builder.Grain && builder.Grain > 0 && MathF.Max(across, up) > builder.Grain && Size[axis] > builder.Grain;
    }

    private static void AddSide(MeshBuilder builder, Vector3 half, float round, int pieces, int axis, int sign)
    {
        int across = (axis + 1) % 3;
        int up = (axis + 2) % 3;
        int lines = (pieces + 1) * 2;
        int first = builder.Vertices.Count;
        for (int i = 0; i < lines; i++)
        {
            for (int k = 0; k < lines; k++)
            {
                Vector3 onCube = default;
                onCube[axis] = half[axis] * sign;
                onCube[across] = Line(half[across], round, pieces, i);
                onCube[up] = Line(half[up], round, pieces, k);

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
    private static float Line(float half, float round, int pieces, int line)
    {
        if (line > pieces)
        {
            return -Line(half, round, pieces, (pieces * 2) + 1 - line);
        }

        return round > 0 ? -half + round - (round * MathF.Tan((pieces - line) * MathF.PI / 4 / pieces)) : -half;
    }
}
