/*
 * Holds one vertex buffer and one index buffer under a single vertex array, which also remembers
 * how a MeshVertex is laid out. Meshes that share the page take ranges from FreeVertices and
 * FreeIndices and fill them with Write; a page with one owner is filled by Replace, which leaves
 * the allocators alone. Bind must come before drawing.
 */
using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Memory on the graphics card that many meshes share, so that going from one to the next costs nothing.</summary>
internal sealed unsafe class MeshPage : IDisposable
{
    private readonly uint m_VertexArray;
    private readonly GlBuffer m_Vertices;
    private readonly GlBuffer m_Indices;

    public MeshPage(Graphics graphics, int vertexCount, int indexCount, BufferUsageARB usage)
    {
        GL gl = graphics.Api;
        m_VertexArray = gl.GenVertexArray();
        Graphics = graphics;
        // The vertex array remembers the index buffer bound while it is current, so it has to be
        // bound before that buffer is.
        Bind();
        m_Vertices = new GlBuffer(graphics, BufferTargetARB.ArrayBuffer, usage);
        m_Vertices.Reserve(vertexCount * sizeof(MeshVertex));
        m_Indices = new GlBuffer(graphics, BufferTargetARB.ElementArrayBuffer, usage);
        m_Indices.Reserve(indexCount * sizeof(ushort));
        // Both allocators count elements, not bytes; Write turns them into bytes.
        FreeVertices = new RangeAllocator(vertexCount);
        FreeIndices = new RangeAllocator(indexCount);

        uint stride = (uint)sizeof(MeshVertex);
        // Bytes 0 to 11 are the position, 12 to 14 the normal, 15 the node, 16 to 23 the texture
        // place and 24 to 27 the colour. A change to MeshVertex must be repeated here.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, stride, (void*)0);
        gl.VertexAttribPointer(1, 3, VertexAttribPointerType.Byte, true, stride, (void*)12);
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, stride, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.UnsignedByte, true, stride, (void*)24);
        // The integer form hands the node over as a whole number; the normalized colour bytes turn
        // 255 into 1.0.
        gl.VertexAttribIPointer(4, 1, VertexAttribIType.UnsignedByte, stride, (void*)15);
        for (uint i = 0; i < 5; i++)
        {
            gl.EnableVertexAttribArray(i);
        }
    }

    public Graphics Graphics { get; }

    public RangeAllocator FreeVertices { get; }

    public RangeAllocator FreeIndices { get; }

    public void Bind() => Graphics.BindVertexArray(m_VertexArray);

    public void Write(int firstVertex, ReadOnlySpan<MeshVertex> vertices, int firstIndex, ReadOnlySpan<ushort> indices)
    {
        Bind();
        m_Vertices.WriteAt(firstVertex * sizeof(MeshVertex), vertices);
        m_Indices.WriteAt(firstIndex * sizeof(ushort), indices);
    }

    /// <summary>Replaces all that is in it; the card may still draw the old content meanwhile.</summary>
    public void Replace(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        Bind();
        m_Vertices.Write(vertices);
        m_Indices.Write(indices);
    }

    public void Dispose()
    {
        // Goes through Graphics so that it forgets this array: the number may be given out again,
        // and binding it would then be skipped.
        Graphics.BindVertexArray(0);
        Graphics.Api.DeleteVertexArray(m_VertexArray);
        m_Vertices.Dispose();
        m_Indices.Dispose();
    }
}
