using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Triangles made at run time. Front faces run clockwise; a mesh has at most 65,536 corners.</summary>
public sealed class Mesh : EngineObject
{
    private const int MaxVertices = ushort.MaxValue + 1;

    private MeshVertex[] m_Vertices = [];
    private ushort[] m_Triangles = [];
    private int m_VertexCount;
    private int m_IndexCount;
    private (Vector3 Center, float Radius)? m_Bounds;

    /// <summary>Rewritten often, such as every frame: it gets memory of its own on the graphics card.</summary>
    public bool IsDynamic { get; init; }

    public int VertexCount => m_VertexCount;

    /// <summary>The sphere around all corners.</summary>
    public (Vector3 Center, float Radius) Bounds => m_Bounds ??= FindBounds();

    internal ReadOnlySpan<MeshVertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    internal ReadOnlySpan<ushort> Triangles => m_Triangles.AsSpan(0, m_IndexCount);

    /// <summary>Its corners belong to the objects of a model.</summary>
    internal bool HasNodes { get; private init; }

    /// <summary>Who shows it and has to hear when it changes.</summary>
    internal List<Renderer> Users { get; } = [];

    /// <summary>Written since the graphics card last took it over.</summary>
    internal bool IsChanged { get; set; }

    /// <summary>What the graphics card keeps of it.</summary>
    internal IDisposable? Uploaded { get; set; }

    /// <summary>Sets how many corners there are and where; what else a corner had stays. Fewer corners than before lose all triangles.</summary>
    public void SetVertices(ReadOnlySpan<Vector3> positions)
    {
        if (positions.Length > MaxVertices)
        {
            throw new ArgumentException($"{positions.Length} corners are more than the {MaxVertices} that a mesh can have.");
        }

        int known = m_VertexCount;
        Resize(ref m_Vertices, positions.Length);
        m_VertexCount = positions.Length;
        m_IndexCount = positions.Length < known ? 0 : m_IndexCount;
        for (int i = 0; i < positions.Length; i++)
        {
            if (i >= known)
            {
                m_Vertices[i] = new MeshVertex { Normal = Vector3.UnitY, Color = Color.White };
            }

            m_Vertices[i].Position = positions[i];
        }

        Change();
    }

    public void SetNormals(ReadOnlySpan<Vector3> normals)
    {
        CheckLength(normals.Length);
        for (int i = 0; i < normals.Length; i++)
        {
            m_Vertices[i].Normal = normals[i];
        }

        Change();
    }

    /// <summary>Places in the texture, from its lower left.</summary>
    public void SetUvs(ReadOnlySpan<Vector2> uvs)
    {
        CheckLength(uvs.Length);
        for (int i = 0; i < uvs.Length; i++)
        {
            m_Vertices[i].Uv = uvs[i];
        }

        Change();
    }

    public void SetColors(ReadOnlySpan<Color> colors)
    {
        CheckLength(colors.Length);
        for (int i = 0; i < colors.Length; i++)
        {
            m_Vertices[i].Color = colors[i];
        }

        Change();
    }

    /// <summary>Three corners each, clockwise as seen from the front.</summary>
    public void SetTriangles(ReadOnlySpan<int> corners)
    {
        foreach (int corner in corners)
        {
            if ((uint)corner >= (uint)m_VertexCount)
            {
                throw new ArgumentException($"A triangle names corner {corner} of {m_VertexCount}.");
            }
        }

        Resize(ref m_Triangles, corners.Length);
        m_IndexCount = corners.Length;
        for (int i = 0; i < corners.Length; i++)
        {
            m_Triangles[i] = (ushort)corners[i];
        }

        Change();
    }

    /// <summary>Each corner's normal from the triangles around it; corners that aren't shared make hard edges.</summary>
    public void RecalculateNormals()
    {
        Vector3[] sums = new Vector3[m_VertexCount];
        for (int i = 0; i + 2 < m_IndexCount; i += 3)
        {
            (int a, int b, int c) = (m_Triangles[i], m_Triangles[i + 1], m_Triangles[i + 2]);
            Vector3 normal = Vector3.Cross(m_Vertices[b].Position - m_Vertices[a].Position, m_Vertices[c].Position - m_Vertices[a].Position);
            sums[a] += normal;
            sums[b] += normal;
            sums[c] += normal;
        }

        for (int i = 0; i < sums.Length; i++)
        {
            m_Vertices[i].Normal = sums[i] == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(sums[i]);
        }

        Change();
    }

    public void Clear()
    {
        m_VertexCount = 0;
        m_IndexCount = 0;
        Change();
    }

    public override void Destroy()
    {
        Life = Life.Gone;
        Uploaded?.Dispose();
        Uploaded = null;
        Clear();
    }

    /// <summary>A mesh of what was gathered; that of a model has corners that name the object that moves them.</summary>
    internal static Mesh Of(MeshBuilder builder, bool isModel = false) => new()
    {
        HasNodes = isModel,
        m_Vertices = [.. builder.Vertices],
        m_VertexCount = builder.Vertices.Count,
        m_Triangles = [.. builder.Triangles],
        m_IndexCount = builder.Triangles.Count,
    };

    private static void Resize<T>(ref T[] array, int length)
    {
        if (array.Length < length)
        {
            Array.Resize(ref array, length);
        }
    }

    private void CheckLength(int length)
    {
        if (length != m_VertexCount)
        {
            throw new ArgumentException($"{length} values for {m_VertexCount} corners.");
        }
    }

    private void Change()
    {
        IsChanged = true;
        m_Bounds = null;
        foreach (Renderer user in Users)
        {
            user.OnMoved();
        }
    }

    private (Vector3 Center, float Radius) FindBounds()
    {
        if (m_VertexCount == 0)
        {
            return default;
        }

        Vector3 min = m_Vertices[0].Position;
        Vector3 max = min;
        foreach (ref readonly MeshVertex vertex in Vertices)
        {
            min = Vector3.Min(min, vertex.Position);
            max = Vector3.Max(max, vertex.Position);
        }

        Vector3 center = (min + max) / 2;
        float radius = 0;
        foreach (ref readonly MeshVertex vertex in Vertices)
        {
            radius = MathF.Max(radius, Vector3.DistanceSquared(center, vertex.Position));
        }

        return (center, MathF.Sqrt(radius));
    }
}
