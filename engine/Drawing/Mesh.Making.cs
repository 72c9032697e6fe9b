using System;
using System.Numerics;

namespace Engine;

/// <summary>Meshes made of solids and of other meshes.</summary>
public sealed partial class Mesh
{
    /// <summary>All solids of a template as one mesh, where they stand in it and in their colours.</summary>
    public static Mesh Bake(GameObject template)
    {
        Mesh mesh = Of(static (builder, from) => builder.Add(from), template.Transform);
        mesh.Name = template.Name;
        return mesh;
    }

    /// <summary>Copies of a mesh as one, each moved by its matrix.</summary>
    public static Mesh Combine(Mesh original, ReadOnlySpan<Matrix4x4> places)
    {
        Mesh mesh = new() { m_Vertices = new MeshVertex[original.m_VertexCount * places.Length], m_VertexCount = original.m_VertexCount * places.Length };
        int[] corners = original.GetTriangles();
        int[] triangles = new int[corners.Length * places.Length];
        for (int i = 0; i < places.Length; i++)
        {
            int first = i * original.m_VertexCount;
            original.Vertices.CopyTo(mesh.m_Vertices.AsSpan(first));
            MeshVertex.Move(mesh.m_Vertices.AsSpan(first, original.m_VertexCount), places[i]);
            for (int k = 0; k < corners.Length; k++)
            {
                triangles[(i * corners.Length) + k] = first + corners[k];
            }
        }

        mesh.SetTriangles(triangles);
        mesh.Coarse = original.Coarse is { } coarse ? Combine(coarse, places) : null;
        return mesh;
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
