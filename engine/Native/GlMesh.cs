/*
 * Puts a mesh's vertices and indices on the card and draws it piece by piece. Of is the way in: it
 * keeps the copy in mesh.Uploaded, makes a new one when that belongs to another MeshMemory, and
 * writes again when the mesh is marked as changed. A dynamic mesh fills a page of its own,
 * replaced whole at each write; any other holds a range in a page taken from MeshMemory, and gives
 * it back in LeavePage.
 */
using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Where a mesh lies on the graphics card.</summary>
internal sealed class GlMesh : IDisposable
{
    private readonly MeshMemory m_Memory;
    private readonly bool m_OwnsPage;
    private readonly List<MeshPiece> m_Pieces;
    private MeshPage? m_Page;
    private int m_FirstVertex;
    private int m_VertexCount;
    private int m_FirstIndex;
    private int m_IndexCount;

    private GlMesh(MeshMemory memory, Mesh mesh)
    {
        m_Memory = memory;
        m_Pieces = mesh.Pieces;
        m_OwnsPage = mesh.IsDynamic;
        if (m_OwnsPage)
        {
            m_Page = new MeshPage(memory.Graphics, 0, 0, BufferUsageARB.StreamDraw);
        }
    }

    /// <summary>The card's copy, made or brought up to date when need be.</summary>
    public static GlMesh Of(Mesh mesh, MeshMemory memory)
    {
        if (mesh.Uploaded is not GlMesh uploaded || uploaded.m_Memory != memory)
        {
            mesh.Uploaded = uploaded = new GlMesh(memory, mesh);
            uploaded.Write(mesh);
        }
        else if (mesh.IsChanged)
        {
            uploaded.Write(mesh);
        }

        return uploaded;
    }

    public void Draw(int instances)
    {
        if (m_IndexCount > 0)
        {
            m_Page!.Bind();
            foreach (MeshPiece piece in m_Pieces)
            {
                // Indices count from the piece's first vertex: with the mesh at vertex 100 and the
                // piece at 20, index 3 reads vertex 123.
                m_Memory.Graphics.Draw(piece.IndexCount, m_FirstIndex + piece.FirstIndex, m_FirstVertex + piece.FirstVertex, instances);
            }
        }
    }

    public void Dispose()
    {
        if (m_Memory.Graphics.IsDisposed)
        {
            return;
        }

        if (m_OwnsPage)
        {
            m_Page?.Dispose();
        }
        else
        {
            LeavePage();
        }
    }

    private void Write(Mesh mesh)
    {
        mesh.IsChanged = false;
        ReadOnlySpan<MeshVertex> vertices = mesh.Vertices;
        ReadOnlySpan<ushort> indices = mesh.Triangles;
        if (m_OwnsPage)
        {
            m_Page!.Replace(vertices, indices);
        }
        else
        {
            // The range is kept while both counts stay the same. Otherwise it is left before the
            // new counts are stored, because LeavePage returns it by the old ones.
            if (vertices.Length != m_VertexCount || indices.Length != m_IndexCount)
            {
                LeavePage();
                (m_Page, m_FirstVertex, m_FirstIndex) = m_Memory.Take(vertices.Length, indices.Length);
            }

            // A mesh that was empty from the start matches the initial counts of zero, so it took
            // no range and has no page.
            m_Page?.Write(m_FirstVertex, vertices, m_FirstIndex, indices);
        }

        (m_VertexCount, m_IndexCount) = (vertices.Length, indices.Length);
    }

    private void LeavePage()
    {
        m_Page?.FreeVertices.Return(m_FirstVertex, m_VertexCount);
        m_Page?.FreeIndices.Return(m_FirstIndex, m_IndexCount);
        // Without a page a second call returns nothing, so no range is given back twice.
        m_Page = null;
    }
}
