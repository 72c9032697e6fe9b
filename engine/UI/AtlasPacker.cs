using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Finds room for rectangles in a page that fills from the bottom up: each goes where it ends lowest.</summary>
internal sealed class AtlasPacker(int width)
{
    /// <summary>The upper edge of what is filled, from left to right.</summary>
    private readonly List<(int X, int Y)> m_Edge = [(0, 0)];

    /// <summary>The lower left corner, if it fits below the given height.</summary>
    public bool TryAdd(int itemWidth, int itemHeight, int pageHeight, out int x, out int y)
    {
        int best = -1;
        x = 0;
        y = int.MaxValue;
        for (int i = 0; i < m_Edge.Count && m_Edge[i].X + itemWidth <= width; i++)
        {
            int bottom = 0;
            for (int k = i; k < m_Edge.Count && m_Edge[k].X < m_Edge[i].X + itemWidth; k++)
            {
                bottom = Math.Max(bottom, m_Edge[k].Y);
            }

            if (bottom < y)
            {
                (best, x, y) = (i, m_Edge[i].X, bottom);
            }
        }

        if (best < 0 || y + itemHeight > pageHeight)
        {
            return false;
        }

        Raise(best, x + itemWidth, y + itemHeight);
        return true;
    }

    public void Clear()
    {
        m_Edge.Clear();
        m_Edge.Add((0, 0));
    }

    private void Raise(int first, int right, int top)
    {
        int next = first;
        int covered = 0;
        while (next < m_Edge.Count && m_Edge[next].X < right)
        {
            covered = m_Edge[next++].Y;
        }

        bool isCut = right < width && (next == m_Edge.Count || m_Edge[next].X > right);
        m_Edge[first] = (m_Edge[first].X, top);
        m_Edge.RemoveRange(first + 1, next - first - 1);
        if (isCut)
        {
            m_Edge.Insert(first + 1, (right, covered));
        }
    }
}
