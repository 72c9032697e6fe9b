using System.Collections.Generic;

namespace Engine.Native;

/// <summary>Hands out stretches of a fixed length of memory and takes them back.</summary>
internal sealed class RangeAllocator(int length)
{
    private readonly List<(int Start, int Length)> m_Free = [(0, length)];

    /// <summary>-1 when no stretch is long enough.</summary>
    public int Take(int wanted)
    {
        for (int i = 0; i < m_Free.Count; i++)
        {
            (int start, int free) = m_Free[i];
            if (free >= wanted)
            {
                if (free == wanted)
                {
                    m_Free.RemoveAt(i);
                }
                else
                {
                    m_Free[i] = (start + wanted, free - wanted);
                }

                return start;
            }
        }

        return -1;
    }

    public void Return(int start, int taken)
    {
        if (taken == 0)
        {
            return;
        }

        int at = m_Free.FindIndex(free => free.Start > start);
        at = at < 0 ? m_Free.Count : at;
        m_Free.Insert(at, (start, taken));
        Join(at);
        Join(at - 1);
    }

    /// <summary>Makes one of a free stretch and the next where they touch.</summary>
    private void Join(int at)
    {
        if (at >= 0 && at + 1 < m_Free.Count && m_Free[at].Start + m_Free[at].Length == m_Free[at + 1].Start)
        {
            m_Free[at] = (m_Free[at].Start, m_Free[at].Length + m_Free[at + 1].Length);
            m_Free.RemoveAt(at + 1);
        }
    }
}
