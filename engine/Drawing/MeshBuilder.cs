using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Gathers the corners and triangles of a model's solids.</summary>
internal sealed class MeshBuilder
{
    public List<MeshVertex> Vertices { get; } = [];

    public List<ushort> Triangles { get; } = [];

    /// <summary>The object whose solid is being built.</summary>
    public byte Node { get; set; }

    /// <summary>How far round things may be from their true shape, in units of what is being built; 0 for as they are written.</summary>
    public float Grain { get; set; }

    /// <summary>How many sides are enough for something round.</summary>
    public int Coarsen(int sides, float radius) =>
        Grain == 0 ? sides : Math.Min(sides, (int)MathF.Ceiling(MathF.PI / MathF.Acos(1 - MathF.Min(Grain / MathF.Max(radius, Grain), 1))));

    /// <summary>An outline without the corners that lie almost on a line between others.</summary>
    public Vector2[] Coarsen(Vector2[] outline)
    {
        if (Grain == 0 || outline.Length < 4)
        {
            return outline;
        }

        List<Vector2> kept = [outline[0]];
        int last = 0;
        for (int i = 2; i < outline.Length; i++)
        {
            if (!IsStraight(outline.AsSpan(last, i - last + 1)))
            {
                last = i - 1;
                kept.Add(outline[last]);
            }
        }

        kept.Add(outline[^1]);
        return kept.Count < 3 ? outline : [.. kept];
    }

    /// <summary>Adds a corner and gives its number.</summary>
    public int Add(Vector3 position, Vector3 normal)
    {
        if (Vertices.Count > ushort.MaxValue)
        {
            throw new InvalidOperationException("The solids of a model have too many corners together.");
        }

        Vertices.Add(new MeshVertex { Position = position, Normal = normal, Node = Node, Color = Color.White });
        return Vertices.Count - 1;
    }

    /// <summary>Adds a solid as it is built, more exact where its nodes make it larger.</summary>
    public void Add(Solid solid)
    {
        float grain = Grain;
        for (Transform? at = grain == 0 ? null : solid.Transform; at is not null && at.GameObject.GetComponent<Model>() is null; at = at.Parent)
        {
            Grain /= MathF.Max(1, MathF.Max(at.LocalScale.X, at.LocalScale.Y));
        }

        solid.Build(this);
        Grain = grain;
    }

    /// <summary>Adds all solids of a template where they stand in it, in their colours.</summary>
    public void Add(Transform from)
    {
        foreach (Component component in from.GameObject.Components)
        {
            if (component is Solid solid)
            {
                int first = Vertices.Count;
                Add(solid);
                Span<MeshVertex> added = CollectionsMarshal.AsSpan(Vertices)[first..];
                MeshVertex.Move(added, from.WorldMatrix);
                foreach (ref MeshVertex vertex in added)
                {
                    vertex.Color = solid.Color;
                }
            }
        }

        foreach (Transform child in from.Children)
        {
            Add(child);
        }
    }

    /// <summary>Clockwise as seen from the front.</summary>
    public void AddTriangle(int a, int b, int c)
    {
        Triangles.Add((ushort)a);
        Triangles.Add((ushort)b);
        Triangles.Add((ushort)c);
    }

    public void AddQuad(int a, int b, int c, int d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    /// <summary>All corners are near the line from the first to the last.</summary>
    private bool IsStraight(ReadOnlySpan<Vector2> corners)
    {
        Vector2 along = corners[^1] - corners[0];
        foreach (Vector2 corner in corners[1..^1])
        {
            Vector2 away = corner - corners[0];
            float share = Math.Clamp(Vector2.Dot(away, along) / MathF.Max(along.LengthSquared(), 1e-9f), 0, 1);
            if (Vector2.Distance(away, along * share) > Grain)
            {
                return false;
            }
        }

        return true;
    }
}
