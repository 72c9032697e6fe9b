using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.Sequence.PurchaseShop;

/// <summary>Rows of one look. Those that a list doesn't need wait hidden for the next one.</summary>
internal sealed class RowPool<T>(GameObject template, Transform parent)
    where T : Component
{
    private readonly List<T> m_Rows = [];
    private int m_UsedCount;

    /// <summary>A row that comes after all others.</summary>
    public T Take()
    {
        if (m_UsedCount == m_Rows.Count)
        {
            m_Rows.Add(Utilities.Instantiate<T>(template, parent)!);
        }

        T row = m_Rows[m_UsedCount++];
        row.GameObject.SetActive(true);
        row.Transform.SetAsLastSibling();
        return row;
    }

    public void Clear()
    {
        m_Rows.ForEach(static row => row.GameObject.SetActive(false));
        m_UsedCount = 0;
    }
}
