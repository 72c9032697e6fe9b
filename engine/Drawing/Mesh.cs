using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Triangles made at run time. Front faces run clockwise; the corners of one triangle have numbers at most 65,535 apart.</summary>
public sealed partial class Mesh : EngineObject
{
    /// <summary>How far the corners of a coarse mesh may be from their true places.</summary>
    internal const float Grain = 0.15f;

    private readonly List<MeshPiece> m_Pieces = [];
    private MeshVertex[] m_Vertices = [];
    private ushort[] m_Triangles = [];
    private int m_VertexCount;
    private int m_IndexCount;
    private (Vector3 Center, float Radius)? m_Bounds;

    /// <summary>Rewritten often, such as every frame: it gets memory of its own on the graphics card.</summary>
    public bool IsDynamic { get; init; }

    public int VertexCount => m_VertexCount;

    public int TriangleCount => m_IndexCount / 3;

    /// <summary>The sphere around all corners.</summary>
    public (Vector3 Center, float Radius) Bounds => m_Bounds ??= FindBounds();

    internal ReadOnlySpan<MeshVertex> Vertices => m_Vertices.AsSpan(0, m_VertexCount);

    /// <summary>Counted from the first corner of their piece.</summary>
    internal ReadOnlySpan<ushort> Triangles => m_Triangles.AsSpan(0, m_IndexCount);

    /// <summary>One, unless the mesh has more corners than 16-bit numbers can tell apart.</summary>
    internal List<MeshPiece> Pieces => m_Pieces;

    /// <summary>Its corners belong to the objects of a model.</summary>
    internal bool HasNodes { get; private init; }

    /// <summary>The same shape with fewer corners, drawn where nobody can tell; none when there is little to leave out.</summary>
    internal Mesh? Coarse { get; private set; }

    /// <summary>Who shows it or is touched by its shape, and has to hear when it changes.</summary>
    internal List<ITransformWatcher> Users { get; } = [];

    /// <summary>Written since the graphics card last took it over.</summary>
    internal bool IsChanged { get; set; }

    /// <summary>What the graphics card keeps of it.</summary>
    internal IDisposable? Uploaded { get; set; }

    /// <summary>Sets how many corners there are and where; what else a corner had stays. Fewer corners than before lose all triangles.</summary>
    public void SetVertices(ReadOnlySpan<Vector3> positions)
    {
        int known = m_VertexCount;
        Resize(ref m_Vertices, positions.Length);
        m_VertexCount = positions.Length;
        if (positions.Length < known)
        {
            ClearTriangles();
        }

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

        ClearTriangles();
        Resize(ref m_Triangles, corners.Length);
        int first = 0;
        for (int i = 0; i + 2 < corners.Length; i += 3)
        {
            int low = Math.Min(corners[i], Math.Min(corners[i + 1], corners[i + 2]));
            int high = Math.Max(corners[i], Math.Max(corners[i + 1], corners[i + 2]));
            if (low < first || high - first > ushort.MaxValue)
            {
                EndPiece(first, i);
                first = low;
                if (high - low > ushort.MaxValue)
                {
                    throw new ArgumentException($"A triangle has corners {low} and {high}: they are too far apart.");
                }
            }

            m_Triangles[i] = (ushort)(corners[i] - first);
            m_Triangles[i + 1] = (ushort)(corners[i + 1] - first);
            m_Triangles[i + 2] = (ushort)(corners[i + 2] - first);
        }

        EndPiece(first, corners.Length / 3 * 3);
        Change();
    }

    /// <summary>Where its corners are.</summary>
    public Vector3[] GetVertices()
    {
        Vector3[] positions = new Vector3[m_VertexCount];
        for (int i = 0; i < positions.Length; i++)
        {
            positions[i] = m_Vertices[i].Position;
        }

        return positions;
    }

    /// <summary>Three corners each, as they were set.</summary>
    public int[] GetTriangles()
    {
        int[] corners = new int[m_IndexCount];
        foreach (MeshPiece piece in m_Pieces)
        {
            for (int i = piece.FirstIndex; i < piece.FirstIndex + piece.IndexCount; i++)
            {
                corners[i] = piece.FirstVertex + m_Triangles[i];
            }
        }

        return corners;
    }

    public void Clear()
    {
        m_VertexCount = 0;
        ClearTriangles();
        Change();
    }

    public override void Destroy()
    {
        Life = Life.Gone;
        Uploaded?.Dispose();
        Uploaded = null;
        Clear();
    }

    private static void Resize<T>(ref T[] array, int length)
    {
        if (array.Length < length)
        {
            Array.Resize(ref array, length);
        }
    }

    private void ClearTriangles()
    {
        m_IndexCount = 0;
        m_Pieces.Clear();
    }

    /// <summary>All triangles since the last piece count their corners from the given one.</summary>
    private void EndPiece(int firstVertex, int indexCount)
    {
        if (indexCount > m_IndexCount)
        {
            m_Pieces.Add(new MeshPiece(firstVertex, m_IndexCount, indexCount - m_IndexCount));
            m_IndexCount = indexCount;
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
        Coarse?.Destroy();
        Coarse = null;
        foreach (ITransformWatcher user in Users)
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
