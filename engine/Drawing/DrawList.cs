using System;
using System.Numerics;

namespace Engine;

/// <summary>What one camera sees, culled, in order and ready to be drawn.</summary>
internal sealed class DrawList : IDisposable
{
    private int[] m_Visible = [];
    private int[] m_Blended = [];
    private ulong[] m_BlendedKeys = [];
    private Vector4[] m_Objects = [];
    private Batch[] m_Batches = [];
    private int m_VisibleCount;
    private int m_BlendedCount;
    private int m_BatchCount;
    private int m_ObjectsLength;
    private int m_StoreVersion = -1;
    private int m_Layers;

    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>The colour of the light on all solids.</summary>
    public Vector3 Light { get; set; } = Vector3.One;

    /// <summary>The numbers of all visible objects, then those of the objects inside models.</summary>
    public ReadOnlySpan<Vector4> Objects => m_Objects.AsSpan(0, m_ObjectsLength);

    public ReadOnlySpan<Batch> Batches => m_Batches.AsSpan(0, m_BatchCount);

    /// <summary>Its numbers differ from those that were drawn last.</summary>
    public bool IsChanged { get; set; }

    /// <summary>What the graphics card keeps of it.</summary>
    public IDisposable? Uploaded { get; set; }

    public void Build(RendererStore store, Camera camera)
    {
        Matrix4x4 view = camera.ViewMatrix;
        Matrix4x4 viewProjection = view * camera.ProjectionMatrix;
        if (m_StoreVersion != store.Version || m_Layers != camera.Layers || ViewProjection != viewProjection)
        {
            m_StoreVersion = store.Version;
            m_Layers = camera.Layers;
            ViewProjection = viewProjection;
            IsChanged = true;
            Cull(store, view);
            MergeBlended(store);
            Gather(store);
        }

        Span<int> seen = store.Seen;
        foreach (int slot in m_Visible.AsSpan(0, m_VisibleCount))
        {
            seen[slot] = store.Frame;
        }
    }

    /// <summary>Holds one mesh alone, whose corners are places in the picture, each axis from -1 to 1.</summary>
    public void Fill(in RendererStore.Look look)
    {
        m_ObjectsLength = look.Material.Shader.ObjectSize;
        Reserve(ref m_Objects, m_ObjectsLength);
        Reserve(ref m_Batches, 1);
        RendererStore.WriteRows(m_Objects, Matrix4x4.Identity);
        look.Material.Values.CopyTo(m_Objects.AsSpan(3));
        m_Batches[0] = new Batch(look, 0, 1);
        m_BatchCount = 1;
        ViewProjection = Matrix4x4.Identity;
        IsChanged = true;
    }

    public void Dispose()
    {
        Uploaded?.Dispose();
        Uploaded = null;
    }

    private static void Reserve<T>(ref T[] array, int length)
    {
        if (array.Length < length)
        {
            Array.Resize(ref array, Math.Max(length, array.Length * 2));
        }
    }

    private void Cull(RendererStore store, in Matrix4x4 view)
    {
        ReadOnlySpan<int> order = store.Order;
        ReadOnlySpan<Vector4> spheres = store.Spheres;
        ReadOnlySpan<uint> layers = store.LayerBits;
        ReadOnlySpan<RendererStore.Look> looks = store.Looks;
        Reserve(ref m_Visible, order.Length);
        Reserve(ref m_Blended, order.Length);
        Reserve(ref m_BlendedKeys, order.Length);
        Frustum frustum = new(ViewProjection);
        m_VisibleCount = 0;
        m_BlendedCount = 0;
        foreach (int slot in order)
        {
            if ((layers[slot] & (uint)m_Layers) == 0 || !frustum.Touches(spheres[slot]))
            {
                continue;
            }

            Material material = looks[slot].Material;
            if (material.Shader.IsBlended)
            {
                Vector4 sphere = spheres[slot];
                float depth = MathF.Max(0, (sphere.X * view.M13) + (sphere.Y * view.M23) + (sphere.Z * view.M33) + view.M43);

                // The bits of positive numbers sort as the numbers do; turned round, the farthest comes first.
                m_BlendedKeys[m_BlendedCount] = ((ulong)material.Queue << 32) | ~BitConverter.SingleToUInt32Bits(depth);
                m_Blended[m_BlendedCount++] = slot;
            }
            else
            {
                m_Visible[m_VisibleCount++] = slot;
            }
        }
    }

    /// <summary>Puts the see-through ones between the others, each behind all opaque ones of its own and lower queues.</summary>
    private void MergeBlended(RendererStore store)
    {
        if (m_BlendedCount == 0)
        {
            return;
        }

        Array.Sort(m_BlendedKeys, m_Blended, 0, m_BlendedCount);
        int opaque = m_VisibleCount - 1;
        int blended = m_BlendedCount - 1;
        m_VisibleCount += m_BlendedCount;
        for (int at = m_VisibleCount - 1; blended >= 0; at--)
        {
            bool takesOpaque = opaque >= 0 && (ulong)store.Looks[m_Visible[opaque]].Material.Queue > m_BlendedKeys[blended] >> 32;
            m_Visible[at] = takesOpaque ? m_Visible[opaque--] : m_Blended[blended--];
        }
    }

    /// <summary>Puts the numbers of all that is visible side by side, each as long as its shader wants.</summary>
    private void Gather(RendererStore store)
    {
        ReadOnlySpan<RendererStore.Look> looks = store.Looks;
        Reserve(ref m_Objects, m_VisibleCount * RendererStore.ObjectSize);
        Reserve(ref m_Batches, m_VisibleCount);
        m_ObjectsLength = 0;
        m_BatchCount = 0;
        int first = 0;
        for (int i = 0; i < m_VisibleCount; i++)
        {
            int slot = m_Visible[i];
            ref readonly RendererStore.Look look = ref looks[slot];
            int size = look.Material.Shader.ObjectSize;
            store.ObjectOf(slot)[..size].CopyTo(m_Objects.AsSpan(m_ObjectsLength));
            m_ObjectsLength += size;
            if (i + 1 == m_VisibleCount || !look.Fits(looks[m_Visible[i + 1]]))
            {
                m_Batches[m_BatchCount++] = new Batch(look, m_ObjectsLength - ((i + 1 - first) * size), i + 1 - first);
                first = i + 1;
            }
        }

        first = 0;
        for (int i = 0; i < m_BatchCount; i++)
        {
            Batch batch = m_Batches[i];
            for (int k = 0; k < batch.Count && batch.Look.Mesh.HasNodes; k++)
            {
                // A model's place is in its nodes: its first number tells where they begin.
                m_Objects[batch.First + (k * batch.Look.Material.Shader.ObjectSize)].X = m_ObjectsLength;
                AddNodes(store.NodesOf(m_Visible[first + k]));
            }

            first += batch.Count;
        }
    }

    private void AddNodes(ReadOnlySpan<Vector4> nodes)
    {
        Reserve(ref m_Objects, m_ObjectsLength + nodes.Length);
        nodes.CopyTo(m_Objects.AsSpan(m_ObjectsLength));
        m_ObjectsLength += nodes.Length;
    }
}
