using System.Collections.Generic;

namespace App.Field.Maps;

/// <summary>The blocks that the player's circle touches. They are named anew in each frame: who isn't has been left.</summary>
internal sealed class BlocksInCircle
{
    private readonly HashSet<string> m_Named = [];
    private readonly HashSet<string> m_Inside = [];
    private readonly List<string> m_Changed = [];

    public bool Contains(string uniqId) => m_Inside.Contains(uniqId);

    public bool IsNamed(string uniqId) => m_Named.Contains(uniqId);

    public void Name(string uniqId) => m_Named.Add(uniqId);

    /// <summary>Gives those that were entered and left; the list is used again by the next call.</summary>
    public List<string> Update()
    {
        m_Changed.Clear();
        foreach (string uniqId in m_Named)
        {
            if (m_Inside.Add(uniqId))
            {
                m_Changed.Add(uniqId);
            }
        }

        int entered = m_Changed.Count;
        foreach (string uniqId in m_Inside)
        {
            if (!m_Named.Contains(uniqId))
            {
                m_Changed.Add(uniqId);
            }
        }

        for (int i = entered; i < m_Changed.Count; i++)
        {
            m_Inside.Remove(m_Changed[i]);
        }

        m_Named.Clear();
        return m_Changed;
    }
}
