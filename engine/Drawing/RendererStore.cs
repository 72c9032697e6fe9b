using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>All renderers that are switched on, as flat arrays: a camera looks at numbers only.</summary>
internal sealed class RendererStore
{
    /// <summary>The most vectors that an object can take on the graphics card.</summary>
    public const int ObjectSize = 3 + Shader.MaxValues;

    private readonly List<Renderer> m_Moved = [];
    private readonly Stack<int> m_Free = new();
    private Renderer?[] m_Owners = [];
    private Look[] m_Looks = [];
    private Vector4[] m_Spheres = [];
    private Vector4[] m_Objects = [];
    private uint[] m_LayerBits = [];
    private float[] m_Reaches = [];
    private int[] m_Seen = [];
    private ulong[] m_Keys = [];
    private ulong[] m_SortedKeys = [];
    private int[] m_Order = [];
    private int m_Count;
    private int m_Drawn;
    private bool m_IsOrderStale;

    /// <summary>Goes up with every change, so that a camera knows when its last picture still holds.</summary>
    public int Version { get; private set; }

    /// <summary>Counts the frames that were drawn.</summary>
    public int Frame { get; private set; } = 1;

    /// <summary>The slots that have something to draw, in the order that needs the fewest changes of state.</summary>
    public ReadOnlySpan<int> Order => m_Order.AsSpan(0, m_Drawn);

    public ReadOnlySpan<Vector4> Spheres => m_Spheres;

    public ReadOnlySpan<uint> LayerBits => m_LayerBits;

    /// <summary>The greatest depth in which each is drawn.</summary>
    public ReadOnlySpan<float> Reaches => m_Reaches;

    public ReadOnlySpan<Look> Looks => m_Looks;

    public Span<int> Seen => m_Seen;

    public int Add(Renderer owner)
    {
        if (!m_Free.TryPop(out int slot))
        {
            slot = m_Count++;
            if (slot == m_Owners.Length)
            {
                Grow(Math.Max(64, slot * 2));
            }
        }

        m_Owners[slot] = owner;
        m_Seen[slot] = 0;
        return slot;
    }

    public void Remove(int slot)
    {
        SetLook(slot, null, null);
        m_Owners[slot] = null;
        m_Free.Push(slot);
    }

    public void SetLayer(int slot, int layer)
    {
        m_LayerBits[slot] = 1u << layer;
        Version++;
        if (m_Looks[slot].Mesh is not null)
        {
            SetKey(slot);
        }
    }

    public void SetReach(int slot, float reach)
    {
        m_Reaches[slot] = reach > 0 ? reach : float.MaxValue;
        Version++;
    }

    /// <summary>What a slot shows, with its material's values; nothing as long as one of the two is missing.</summary>
    public void SetLook(int slot, Mesh? mesh, Material? material)
    {
        Version++;
        Look before = m_Looks[slot];
        if (mesh.IsNull() || material.IsNull())
        {
            m_Looks[slot] = default;
            m_IsOrderStale |= before.Mesh is not null;
            return;
        }

        material.Values.CopyTo(m_Objects.AsSpan((slot * ObjectSize) + 3));
        (int index, Texture? texture) = m_Owners[slot]!.OwnTexture;
        m_Looks[slot] = new Look(mesh, material, texture, index);
        m_IsOrderStale |= before.Mesh is null;
        SetKey(slot);
    }

    public void SetValue(int slot, int index, Vector4 value)
    {
        m_Objects[(slot * ObjectSize) + 3 + index] = value;
        Version++;
    }

    public void SetPlace(int slot, in Matrix4x4 world, Vector4 sphere)
    {
        WriteRows(m_Objects.AsSpan(slot * ObjectSize), world);
        m_Spheres[slot] = sphere;
        Version++;
    }

    public void QueueMoved(Renderer renderer)
    {
        if (!renderer.IsQueued)
        {
            renderer.IsQueued = true;
            m_Moved.Add(renderer);
        }
    }

    public bool WasSeen(int slot) => m_Seen[slot] == Frame;

    public ReadOnlySpan<Vector4> ObjectOf(int slot) => m_Objects.AsSpan(slot * ObjectSize, ObjectSize);

    public ReadOnlySpan<Vector4> CopiesOf(int slot) => m_Owners[slot]!.Copies;

    public ReadOnlySpan<Vector4> NodesOf(int slot) => m_Owners[slot]!.Nodes;

    public void BeginFrame()
    {
        Frame++;
        TakeChanges();
    }

    /// <summary>Looks at everything that has moved since the last time.</summary>
    public void TakeChanges()
    {
        // A model may find a new mesh here, and so change the order too.
        for (int i = 0; i < m_Moved.Count; i++)
        {
            Renderer renderer = m_Moved[i];
            try
            {
                renderer.UpdatePlace();
            }
            catch (Exception exception)
            {
                // Such as a model that can't be built.
                Log.Failure(renderer, "mesh", exception);
            }
        }

        m_Moved.Clear();
        if (m_IsOrderStale)
        {
            Sort();
        }
    }

    /// <summary>Writes a place as the shaders read it: one vector for each axis of the world.</summary>
    public static void WriteRows(Span<Vector4> into, in Matrix4x4 world)
    {
        into[0] = new Vector4(world.M11, world.M21, world.M31, world.M41);
        into[1] = new Vector4(world.M12, world.M22, world.M32, world.M42);
        into[2] = new Vector4(world.M13, world.M23, world.M33, world.M43);
    }

    /// <summary>Queue first, then what is dearest to change. Two things of the same hash cost a draw more, nothing else.</summary>
    private void SetKey(int slot)
    {
        ref readonly Look look = ref m_Looks[slot];
        ulong key = ((ulong)look.Material.Queue << 52)
            | ((ulong)(RuntimeHelpers.GetHashCode(look.Material) & 0xFFFFF) << 32)
            | ((ulong)(RuntimeHelpers.GetHashCode(look.OwnTexture) & 0xFFF) << 20)
            | ((uint)BitOperations.Log2(m_LayerBits[slot]) << 15)
            | (uint)(RuntimeHelpers.GetHashCode(look.Mesh) & 0x7FFF);
        m_IsOrderStale |= m_Keys[slot] != key;
        m_Keys[slot] = key;
    }

    private void Sort()
    {
        m_IsOrderStale = false;
        m_Drawn = 0;
        for (int slot = 0; slot < m_Count; slot++)
        {
            if (m_Looks[slot].Mesh is not null)
            {
                m_SortedKeys[m_Drawn] = m_Keys[slot];
                m_Order[m_Drawn++] = slot;
            }
        }

        Array.Sort(m_SortedKeys, m_Order, 0, m_Drawn);
    }

    private void Grow(int length)
    {
        Array.Resize(ref m_Owners, length);
        Array.Resize(ref m_Looks, length);
        Array.Resize(ref m_Spheres, length);
        Array.Resize(ref m_Objects, length * ObjectSize);
        Array.Resize(ref m_LayerBits, length);
        Array.Resize(ref m_Reaches, length);
        Array.Resize(ref m_Seen, length);
        Array.Resize(ref m_Keys, length);
        Array.Resize(ref m_SortedKeys, length);
        Array.Resize(ref m_Order, length);
    }

    /// <summary>What a renderer is drawn with, and the texture it shows in place of one of its material's.</summary>
    public readonly record struct Look(Mesh Mesh, Material Material, Texture? OwnTexture, int OwnTextureIndex)
    {
        /// <summary>One call can draw both.</summary>
        public bool Fits(in Look other) =>
            Mesh == other.Mesh && Material == other.Material && OwnTexture == other.OwnTexture && OwnTextureIndex == other.OwnTextureIndex;
    }
}
