using System;
using System.Collections.Generic;

namespace App.Field.Maps;

/// <summary>Collects things, each once, and hands them on a batch at a time.</summary>
/// <param name="count">How many a batch has at most.</param>
/// <param name="action">Takes a batch, and whether it is the last. The list is used again right after it.</param>
public sealed class ListWork<T>(int count, Action<List<T>, bool> action)
    where T : notnull
{
    private readonly OrderedDictionary<T, bool> m_Waiting = [];
    private readonly List<T> m_Tmp = new(count);

    public void Add(T t) => m_Waiting.TryAdd(t, true);

    /// <summary>Hands on one batch, if anything waits.</summary>
    public void Process()
    {
        if (m_Waiting.Count == 0)
        {
            return;
        }

        for (int i = 0; i < count && i < m_Waiting.Count; i++)
        {
            m_Tmp.Add(m_Waiting.GetAt(i).Key);
        }

        for (int i = m_Tmp.Count - 1; i >= 0; i--)
        {
            m_Waiting.RemoveAt(i);
        }

        action(m_Tmp, m_Waiting.Count == 0);
        m_Tmp.Clear();
    }
}
