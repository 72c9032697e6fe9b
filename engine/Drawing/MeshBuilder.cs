using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Gathers the corners and triangles of a model's solids.</summary>
internal sealed class MeshBuilder
{
    public List<MeshVertex> Vertices { get; } = [];

    public List<ushort> Triangles { get; } = [];

    /// <summary>The object whose solid is being built.</summary>
    public byte Node { get; set; }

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
}
