using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Draws every solid below it in one call; each solid's object can still be moved, coloured and hidden by itself.</summary>
public sealed class Model : Renderer
{
    /// <summary>Three vectors for a solid's place and one for its colour.</summary>
    private const int NodeSize = 4;

    private readonly List<Solid> m_Solids = [];
    private Vector4[] m_Nodes = [];
    private bool m_IsReshaped = true;

    internal override ReadOnlySpan<Vector4> Nodes => m_Nodes;

    /// <summary>A solid has been switched on; one that the mesh lacks asks for another mesh.</summary>
    internal void Join(Solid solid)
    {
        if (!m_Solids.Contains(solid))
        {
            Reshape();
        }
    }

    /// <summary>The mesh no longer fits the solids.</summary>
    internal void Reshape()
    {
        m_IsReshaped = true;
        OnMoved();
    }

    protected override void OnEnable()
    {
        Material ??= EngineHost.Current.Drawing.ModelMeshes.Material;
        base.OnEnable();
    }

    protected override void OnDestroy() => EngineHost.Current.Drawing.ModelMeshes.Return(ShownMesh);

    private protected override Vector4 FindSphere()
    {
        if (m_IsReshaped)
        {
            FindMesh();
        }

        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        for (int i = 0; i < m_Solids.Count; i++)
        {
            Solid solid = m_Solids[i];
            Span<Vector4> node = m_Nodes.AsSpan(i * NodeSize, NodeSize);
            if (!solid.IsRunning)
            {
                // All corners in one point: nothing to see.
                node.Clear();
                continue;
            }

            Matrix4x4 world = solid.Transform.WorldMatrix;
            if (world.GetDeterminant() < 0)
            {
                // Mirrored, it would show its inside. All solids are the same in front and behind: mirrored once more, it shows as it should.
                world = Matrix4x4.CreateScale(1, 1, -1) * world;
            }

            RendererStore.WriteRows(node, world);
            node[3] = solid.Color.ToVector();
            Vector3 reach = new(solid.Reach * LargestScale(world));
            min = Vector3.Min(min, world.Translation - reach);
            max = Vector3.Max(max, world.Translation + reach);
        }

        return min.X > max.X ? default : new Vector4((min + max) / 2, Vector3.Distance(min, max) / 2);
    }

    private void FindMesh()
    {
        m_IsReshaped = false;
        m_Solids.Clear();
        Collect(Transform);
        Array.Resize(ref m_Nodes, m_Solids.Count * NodeSize);
        Mesh? before = ShownMesh;
        ShownMesh = EngineHost.Current.Drawing.ModelMeshes.Rent(m_Solids);
        EngineHost.Current.Drawing.ModelMeshes.Return(before);
    }

    /// <summary>All solids below, also hidden ones, but none of a model further down.</summary>
    private void Collect(Transform from)
    {
        foreach (Component component in from.GameObject.Components)
        {
            if (component is Solid { IsDestroyed: false } solid)
            {
                m_Solids.Add(solid);
            }
        }

        foreach (Transform child in from.Children)
        {
            if (child.GameObject.GetComponent<Model>() is null)
            {
                Collect(child);
            }
        }
    }
}
