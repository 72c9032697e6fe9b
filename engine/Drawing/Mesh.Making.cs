using System;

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
