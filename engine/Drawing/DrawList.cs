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
    private float m_PixelSize;

    public Matrix4x4 ViewProjection { get; private set; }

    /// <summary>The colour of the light on the solids of each layer.</summary>
    public LayerColors Light { get; set; } = Engine.Light.Mix([]);

    /// <summary>Where the light falls from, how the camera stands, and the haze, as the shaders read them.</summary>
    public Vector4[] Scene { get; } = new Vector4[5];

    /// <summary>The numbers of all visible objects, then those of the objects inside models.</summary>
    public ReadOnlySpan<Vector4> Objects => m_Objects.AsSpan(0, m_ObjectsLength);

    public ReadOnlySpan<Batch> Batches => m_Batches.AsSpan(0, m_BatchCount);

    /// <summary>Counts how often what it shows may have changed.</summary>
    public int Version { get; private set; }

    /// <summary>Its numbers differ from those that were drawn last.</summary>
    public bool IsChanged { get; set; }

    /// <summary>What the graphics card keeps of it.</summary>
    public IDisposable? Uploaded { get; set; }

    public void Build(RendererStore store, Camera camera)
    {
        Matrix4x4 view = camera.ViewMatrix;
        Matrix4x4 projection = camera.ProjectionMatrix;
        Matrix4x4 viewProjection = view * projection;
        float pixelSize = 2 / (projection.M22 * camera.PixelSize.Y);
        bool isOtherView = m_Layers != camera.Layers || ViewProjection != viewProjection || m_PixelSize != pixelSize;
        if (isOtherView || m_StoreVersion != store.Version)
        {
            bool wasEmpty = m_BatchCount == 0;
            m_StoreVersion = store.Version;
            m_Layers = camera.Layers;
            ViewProjection = viewProjection;
            m_PixelSize = pixelSize;
            IsChanged = true;
            Cull(store, view);
            MergeBlended(store);
            Gather(store);

            // What moves out of its sight changes nothing.
            Version += isOtherView || !wasEmpty || m_BatchCount > 0 ? 1 : 0;
        }

        EngineHost.Current.Surroundings.Describe(camera, Scene);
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
        m_Batches[0] = new Batch(look, 0, 0, 1);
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
        ReadOnlySpan<float> reaches = store.Reaches;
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

            Vector4 sphere = spheres[slot];
            float depth = (sphere.X * view.M13) + (sphere.Y * view.M23) + (sphere.Z * view.M33) + view.M43;
            if (depth > reaches[slot])
            {
                continue;
            }

            Material material = looks[slot].Material;
            if (material.Shader.IsBlended)
            {
                // The bits of positive numbers sort as the numbers do; turned round, the farthest comes first.
                m_BlendedKeys[m_BlendedCount] = ((ulong)material.Queue << 32) | ~BitConverter.SingleToUInt32Bits(MathF.Max(0, depth));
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
        ReadOnlySpan<uint> layers = store.LayerBits;
        Reserve(ref m_Batches, m_VisibleCount);
        m_ObjectsLength = 0;
        m_BatchCount = 0;
        for (int i = 0; i < m_VisibleCount; i++)
        {
            int slot = m_Visible[i];
            RendererStore.Look look = looks[slot];
            int layer = BitOperations.Log2(layers[slot]);
            if (look.Mesh.Coarse is { } coarse && (look.Material.Shader == Shader.Shadow || IsSmall(store, slot)))
            {
                look = look with { Mesh = coarse };
            }

            int size = look.Material.Shader.ObjectSize;
            int first = m_ObjectsLength;
            int count = AddObjects(store.ObjectOf(slot)[..size], store.CopiesOf(slot));
            if (look.Mesh.HasNodes)
            {
                // Where its nodes will begin is found out below; until then it remembers whose they are.
                m_Objects[first].X = slot;
            }

            ref Batch last = ref m_Batches[Math.Max(m_BatchCount - 1, 0)];
            if (m_BatchCount > 0 && last.Layer == layer && last.Look.Fits(look))
            {
                last = last with { Count = last.Count + count };
            }
            else
            {
                m_Batches[m_BatchCount++] = new Batch(look, layer, first, count);
            }
        }

        for (int i = 0; i < m_BatchCount; i++)
        {
            Batch batch = m_Batches[i];
            for (int k = 0; k < batch.Count && batch.Look.Mesh.HasNodes; k++)
            {
                // A model's place is in its nodes: its first number tells where they begin.
                int at = batch.First + (k * batch.Look.Material.Shader.ObjectSize);
                int slot = (int)m_Objects[at].X;
                m_Objects[at].X = m_ObjectsLength;
                AddNodes(store.NodesOf(slot));
            }
        }
    }

    /// <summary>Adds an object's numbers, once or for each place where it shows, and tells how often.</summary>
    private int AddObjects(ReadOnlySpan<Vector4> numbers, ReadOnlySpan<Vector4> copies)
    {
        int count = copies.IsEmpty ? 1 : copies.Length / 3;
        Reserve(ref m_Objects, m_ObjectsLength + (count * numbers.Length));
        for (int i = 0; i < count; i++)
        {
            Span<Vector4> into = m_Objects.AsSpan(m_ObjectsLength);
            numbers.CopyTo(into);
            if (!copies.IsEmpty)
            {
                copies.Slice(i * 3, 3).CopyTo(into);
            }

            m_ObjectsLength += numbers.Length;
        }

        return count;
    }

    /// <summary>Whether what its coarse mesh leaves out is less than a pixel.</summary>
    private bool IsSmall(RendererStore store, int slot)
    {
        ReadOnlySpan<Vector4> rows = store.ObjectOf(slot);
        Vector4 sphere = store.Spheres[slot];
        float depth = (sphere.X * ViewProjection.M14) + (sphere.Y * ViewProjection.M24) + (sphere.Z * ViewProjection.M34) + ViewProjection.M44;
        return depth * m_PixelSize > Mesh.Grain * new Vector3(rows[0].X, rows[1].X, rows[2].X).Length();
    }

    private void AddNodes(ReadOnlySpan<Vector4> nodes)
    {
        Reserve(ref m_Objects, m_ObjectsLength + nodes.Length);
        nodes.CopyTo(m_Objects.AsSpan(m_ObjectsLength));
        m_ObjectsLength += nodes.Length;
    }
}
