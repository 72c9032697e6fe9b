/*
 * Lets rays meet the triangles of a mesh. When the collider has moved, Place works out the box
 * around it in the world and the matrix back into the mesh; Hit then takes the ray through that
 * matrix and tests triangle after triangle, so it needs Place to have run first. While switched
 * on, the collider is also listed among the mesh's Users.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>Any shape, such as a piece of ground. Rays and touches meet its triangles from both sides, other colliders don't.</summary>
public sealed class MeshCollider : Collider
{
    [Authored] private Mesh? m_Mesh;

    private Matrix4x4 m_ToMesh;

    public Mesh? Mesh
    {
        get => m_Mesh;
        set
        {
            if (m_Mesh != value)
            {
                m_Mesh?.Users.Remove(this);
                m_Mesh = value;
                // A collider that is switched off isn't listed here; OnEnable does it later with
                // whatever mesh is set by then.
                if (Slot >= 0)
                {
                    value?.Users.Add(this);
                    OnMoved();
                }
            }
        }
    }

    internal override (Vector3 Min, Vector3 Max) Place()
    {
        Matrix4x4 world = Transform.WorldMatrix;
        // A scale of zero on one axis has no inverse and ends here too. Hit relies on this check
        // and takes the mesh as given.
        if (m_Mesh.IsNull() || m_Mesh.VertexCount == 0 || !Matrix4x4.Invert(world, out m_ToMesh))
        {
            // Nothing meets what is not a number.
            return (new Vector3(float.NaN), new Vector3(float.NaN));
        }

        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        foreach (ref readonly MeshVertex vertex in m_Mesh.Vertices)
        {
            Vector3 corner = Vector3.Transform(vertex.Position, world);
            min = Vector3.Min(min, corner);
            max = Vector3.Max(max, corner);
        }

        return (min, max);
    }

    internal override float Hit(Vector3 origin, Vector3 direction)
    {
        Vector3 from = Vector3.Transform(origin, m_ToMesh);
        // Not normalized, so that distances stay those of the world: at scale 2 this has length
        // 0.5, and a triangle 3 away in the mesh comes out as 6.
        Vector3 way = Vector3.TransformNormal(direction, m_ToMesh);
        ReadOnlySpan<MeshVertex> vertices = m_Mesh!.Vertices;
        float nearest = float.PositiveInfinity;
        foreach (MeshPiece piece in m_Mesh.Pieces)
        {
            ReadOnlySpan<ushort> corners = m_Mesh.Triangles.Slice(piece.FirstIndex, piece.IndexCount);
            ReadOnlySpan<MeshVertex> own = vertices[piece.FirstVertex..];
            for (int i = 0; i < corners.Length; i += 3)
            {
                float distance = Hit(from, way, own[corners[i]].Position, own[corners[i + 1]].Position, own[corners[i + 2]].Position);
                // A miss is not a number and fails the comparison, so it leaves the nearest as it
                // was.
                nearest = distance < nearest ? distance : nearest;
            }
        }

        return nearest;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        m_Mesh?.Users.Add(this);
    }

    protected override void OnDisable()
    {
        m_Mesh?.Users.Remove(this);
        base.OnDisable();
    }

    private static float Hit(Vector3 from, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        Vector3 first = b - a;
        Vector3 second = c - a;
        Vector3 across = Vector3.Cross(way, second);
        float volume = Vector3.Dot(first, across);
        Vector3 away = from - a;
        float u = Vector3.Dot(away, across) / volume;
        // A ray along the triangle's plane makes the volume zero and u infinite or not a number;
        // the negated test turns both away.
        if (!(u is >= 0 and <= 1))
        {
            return float.NaN;
        }

        Vector3 turned = Vector3.Cross(away, first);
        float v = Vector3.Dot(way, turned) / volume;
        float distance = Vector3.Dot(second, turned) / volume;
        return v >= 0 && u + v <= 1 && distance >= 0 ? distance : float.NaN;
    }
}
