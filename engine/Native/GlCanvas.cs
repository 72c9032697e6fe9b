/*
 * Pairs a vertex array with a vertex buffer for one CanvasMesh and hangs on that mesh as Uploaded.
 * Of creates it on first use or for another Graphics, and writes the vertices only when the mesh's
 * Version has changed; Bind then makes it ready to draw.
 */
using System;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>What the graphics card keeps of a canvas.</summary>
internal sealed unsafe class GlCanvas : IDisposable
{
    private readonly Graphics m_Graphics;
    private readonly GlBuffer m_Vertices;
    private readonly uint m_Name;
    private int m_Version = -1;

    private GlCanvas(Graphics graphics, GlBuffer indices)
    {
        m_Graphics = graphics;
        GL gl = graphics.Api;
        m_Name = gl.GenVertexArray();
        // Bound before the index buffer, because the vertex array records that binding.
        graphics.BindVertexArray(m_Name);
        indices.Bind();
        m_Vertices = new GlBuffer(graphics, BufferTargetARB.ArrayBuffer);
        m_Vertices.Bind();
        // Reads from the array buffer bound just before. Offsets and types must match CanvasVertex
        // and the locations in the shader of CanvasPainter: 12 bytes of position, 4 of place, 4 of
        // tint, 8 of clip.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, CanvasVertex.Size, (void*)0);
        gl.VertexAttribIPointer(1, 2, VertexAttribIType.UnsignedShort, CanvasVertex.Size, (void*)12);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, CanvasVertex.Size, (void*)16);
        gl.VertexAttribPointer(3, 4, VertexAttribPointerType.Short, false, CanvasVertex.Size, (void*)20);
        for (uint i = 0; i < 4; i++)
        {
            gl.EnableVertexAttribArray(i);
        }
    }

    /// <summary>The card's copy, made or brought up to date when need be.</summary>
    public static GlCanvas Of(CanvasMesh mesh, Graphics graphics, GlBuffer indices)
    {
        if (mesh.Uploaded is not GlCanvas uploaded || uploaded.m_Graphics != graphics)
        {
            mesh.Uploaded = uploaded = new GlCanvas(graphics, indices);
        }

        // Vertices changed without a new Version don't reach the card.
        if (uploaded.m_Version != mesh.Version)
        {
            uploaded.m_Version = mesh.Version;
            uploaded.m_Vertices.Write(mesh.Vertices);
        }

        return uploaded;
    }

    public void Bind() => m_Graphics.BindVertexArray(m_Name);

    public void Dispose()
    {
        if (!m_Graphics.IsDisposed)
        {
            m_Graphics.BindVertexArray(0);
            m_Graphics.Api.DeleteVertexArray(m_Name);
            m_Vertices.Dispose();
        }
    }
}
