/*
 * Lends out meshes by content. Rent sums up the solids in a Shape and builds a mesh only if no
 * equal shape has one; Return counts the users down and destroys the mesh with the last. The two
 * dictionaries change together: one leads from shape to mesh, the other from mesh back to its
 * shape and count. Each Rent therefore needs one Return. Colours and places are not in the shape,
 * since models keep them in their nodes, so models that differ only there still share.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>The meshes of all models that show: models of equal solids, such as copies of one template, share theirs.</summary>
internal sealed class ModelMeshes
{
    private readonly Dictionary<Shape, Mesh> m_Meshes = [];
    private readonly Dictionary<Mesh, (Shape Shape, int Users)> m_Users = [];

    /// <summary>What models are drawn with unless they name another.</summary>
    public Material Material => field ??= new(Shader.Solid);

    public Mesh Rent(List<Solid> solids)
    {
        Shape shape = new(solids);
        if (!m_Meshes.TryGetValue(shape, out Mesh? mesh))
        {
            mesh = Build(solids);
            m_Meshes.Add(shape, mesh);
        }

        // A new mesh has no entry yet, which reads as 0 users, so its count starts at 1.
        m_Users[mesh] = (shape, m_Users.GetValueOrDefault(mesh).Users + 1);
        return mesh;
    }

    /// <summary>The last one to give it back ends it.</summary>
    public void Return(Mesh? mesh)
    {
        // Null is what a model returns before it has had a mesh; a mesh that is not on loan is
        // left alone too.
        if (mesh is null || !m_Users.TryGetValue(mesh, out (Shape Shape, int Users) known))
        {
            return;
        }

        if (known.Users > 1)
        {
            m_Users[mesh] = (known.Shape, known.Users - 1);
            return;
        }

        m_Users.Remove(mesh);
        m_Meshes.Remove(known.Shape);
        mesh.Destroy();
    }

    private static Mesh Build(List<Solid> solids)
    {
        // The builder's node is a byte, so indices 0 to 255 allow 256 solids; one more would wrap
        // round to node 0.
        if (solids.Count > byte.MaxValue + 1)
        {
            throw new InvalidOperationException($"A model can't have {solids.Count} solids; {byte.MaxValue + 1} are the most.");
        }

        return Mesh.Of(Build, solids, isModel: true);
    }

    private static void Build(MeshBuilder builder, List<Solid> solids)
    {
        for (int i = 0; i < solids.Count; i++)
        {
            // The index in the list is also the solid's place among the model's nodes, so both
            // must keep the same order.
            builder.Node = (byte)i;
            builder.Add(solids[i]);
        }
    }

    /// <summary>All that a model's mesh depends on.</summary>
    private sealed class Shape : IEquatable<Shape>
    {
        private readonly (Type Kind, Vector3 Size, float Number, int Sides, Vector2[] Outline)[] m_Solids;
        private readonly int m_Hash;

        public Shape(List<Solid> solids)
        {
            m_Solids = new (Type, Vector3, float, int, Vector2[])[solids.Count];
            HashCode hash = default;
            for (int i = 0; i < m_Solids.Length; i++)
            {
                (float number, int sides, Vector2[]? outline) = solids[i].Detail;
                // A missing outline is stored as an empty one, so that Equals needs no null check.
                m_Solids[i] = (solids[i].GetType(), solids[i].Size, number, sides, outline ?? []);
                hash.Add((m_Solids[i].Kind, m_Solids[i].Size, number, sides));
                foreach (Vector2 corner in outline ?? [])
                {
                    hash.Add(corner);
                }
            }

            // Found once, from the same values that Equals compares, so equal shapes have equal
            // hashes. The order of the solids counts in both.
            m_Hash = hash.ToHashCode();
        }

        public bool Equals(Shape? other)
        {
            if (other is null || other.m_Solids.Length != m_Solids.Length)
            {
                return false;
            }

            for (int i = 0; i < m_Solids.Length; i++)
            {
                (Type kind, Vector3 size, float number, int sides, Vector2[] outline) = m_Solids[i];
                (Type otherKind, Vector3 otherSize, float otherNumber, int otherSides, Vector2[] otherOutline) = other.m_Solids[i];

                // Each copy of a template has an outline of its own, with the same corners.
                if (kind != otherKind || size != otherSize || number != otherNumber || sides != otherSides || !outline.AsSpan().SequenceEqual(otherOutline))
                {
                    return false;
                }
            }

            return true;
        }

        public override bool Equals(object? obj) => Equals(obj as Shape);

        public override int GetHashCode() => m_Hash;
    }
}
