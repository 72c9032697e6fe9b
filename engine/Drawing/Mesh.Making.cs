using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Engine;

/// <summary>Meshes made of solids.</summary>
public sealed partial class Mesh
{
    /// <summary>All solids of a template as one mesh, where they stand in it and in their colours.</summary>
    public static Mesh Bake(GameObject template)
    {
        Mesh mesh = Of(static (builder, from) => builder.Add(from), template.Transform);
        mesh.Name = template.Name;
        return mesh;
    }

    /// <summary>What is seen of it from right above, almost flat: a fraction of its corners.</summary>
    /// <param name="height">What remains of its height, as a share.</param>
    public Mesh Flatten(float height)
    {
        int[] corners = GetTriangles();
        List<int> upper = [];
        for (int i = 0; i < corners.Length; i += 3)
        {
            Vector3 first = m_Vertices[corners[i]].Position;
            if (Vector3.Cross(m_Vertices[corners[i + 1]].Position - first, m_Vertices[corners[i + 2]].Position - first).Y > 1e-3f)
            {
                upper.AddRange(corners.AsSpan(i, 3));
            }
        }

        int[] used = [.. upper.Distinct().Order()];
        MeshVertex[] vertices = Array.ConvertAll(used, corner => m_Vertices[corner]);
        foreach (ref MeshVertex vertex in vertices.AsSpan())
        {
            vertex.Position.Y *= height;
        }

        Mesh flat = new() { Name = Name, m_Vertices = vertices, m_VertexCount = vertices.Length };
        flat.SetTriangles([.. upper.Select(corner => Array.BinarySearch(used, corner))]);
        flat.Coarse = Coarse?.Flatten(height);
        return flat;
    }

    /// <summary>Built twice, the second time with fewer corners for far away.</summary>
    internal static Mesh Of<T>(Action<MeshBuilder, T> build, T from, bool isModel = false)
    {
        MeshBuilder builder = new();
        build(builder, from);
        MeshBuilder coarse = new() { Grain = Grain };
        build(coarse, from);
        Mesh mesh = Of(builder, isModel);
        mesh.Coarse = coarse.Triangles.Count < builder.Triangles.Count * 0.8f ? Of(coarse, isModel) : null;
        return mesh;
    }

    /// <summary>A mesh of what was gathered; that of a model has corners that name the object that moves them.</summary>
    internal static Mesh Of(MeshBuilder builder, bool isModel = false)
    {
        Mesh mesh = new()
        {
            HasNodes = isModel,
            m_Vertices = [.. builder.Vertices],
            m_VertexCount = builder.Vertices.Count,
            m_Triangles = [.. builder.Triangles],
        };
        mesh.EndPiece(0, builder.Triangles.Count);
        return mesh;
    }
}
