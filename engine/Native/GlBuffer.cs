using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Memory on the graphics card that grows with what is written to it.</summary>
internal sealed unsafe class GlBuffer : IDisposable
{
    private readonly Graphics m_Graphics;
    private readonly BufferTargetARB m_Target;
    private readonly BufferUsageARB m_Usage;

    public GlBuffer(Graphics graphics, BufferTargetARB target, BufferUsageARB usage = BufferUsageARB.StreamDraw)
    {
        m_Graphics = graphics;
        m_Target = target;
        m_Usage = usage;
        Name = graphics.Api.GenBuffer();
    }

    public uint Name { get; }

    /// <summary>In bytes.</summary>
    public int Capacity { get; private set; }

    /// <summary>An index buffer belongs to the vertex array that is bound: bind that one first.</summary>
    public void Bind() => m_Graphics.Api.BindBuffer(m_Target, Name);

    /// <summary>Makes room, which loses what was there.</summary>
    public void Reserve(int bytes)
    {
        Bind();
        Capacity = bytes;
        m_Graphics.Api.BufferData(m_Target, (nuint)bytes, null, m_Usage);
    }

    /// <summary>Replaces everything. The card may still draw with the old content meanwhile.</summary>
    public void Write<T>(ReadOnlySpan<T> data)
        where T : unmanaged
    {
        int size = data.Length * sizeof(T);
        if (size == 0)
        {
            return;
        }

        if (size > Capacity)
        {
            Reserve(size + (size / 2));
        }

        // Writing into mapped memory costs a sixth of handing over a copy.
        Bind();
        void* memory = m_Graphics.Api.MapBufferRange(m_Target, 0, (nuint)size, MapBufferAccessMask.WriteBit | MapBufferAccessMask.InvalidateBufferBit);
        data.CopyTo(new Span<T>(memory, data.Length));
        m_Graphics.Api.UnmapBuffer(m_Target);
    }

    /// <summary>Replaces a part, by its place in bytes.</summary>
    public void WriteAt<T>(int offset, ReadOnlySpan<T> data)
        where T : unmanaged
    {
        Bind();
        fixed (T* first = data)
        {
            m_Graphics.Api.BufferSubData(m_Target, offset, (nuint)(data.Length * sizeof(T)), first);
        }
    }

    public void Dispose() => m_Graphics.Api.DeleteBuffer(Name);
}
