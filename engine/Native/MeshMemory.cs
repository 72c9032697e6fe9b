using System;
using System.Collections.Generic;
using Silk.NET.OpenGL;

namespace Engine.Native;

/// <summary>Finds a place on the graphics card for every mesh: shared pages for those that stay, a page of its own for the others.</summary>
internal sealed class MeshMemory(Graphics graphics) : IDisposable
{
    private const int PageVertices = 1 << 16;
    private const int PageIndices = 3 << 16;

    private readonly List<MeshPage> m_Pages = [];

    public Graphics Graphics => graphics;

    /// <summary>A page with room for that many, and where it is.</summary>
    public (MeshPage Page, int FirstVertex, int FirstIndex) Take(int vertices, int indices)
    {
        foreach (MeshPage page in m_Pages)
        {
            int firstVertex = page.FreeVertices.Take(vertices);
            if (firstVertex < 0)
            {
                continue;
            }

            int firstIndex = page.FreeIndices.Take(indices);
            if (firstIndex >= 0)
            {
                return (page, firstVertex, firstIndex);
            }

            page.FreeVertices.Return(firstVertex, vertices);
        }

        m_Pages.Add(new MeshPage(graphics, Math.Max(PageVertices, vertices), Math.Max(PageIndices, indices), BufferUsageARB.StaticDraw));
        return Take(vertices, indices);
    }

    public void Dispose()
    {
        foreach (MeshPage page in m_Pages)
        {
            page.Dispose();
        }
    }
}
