using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.Viewer;

/// <summary>An entry in a viewer's list, with a mark on the chosen one.</summary>
public class EntryCell : Component
{
    [Authored] private Text m_TextName = null!;
    [Authored] private GameObject m_ImageSelected = null!;

    private Entry? m_Entry;
    private Action<Entry>? m_OnClick;

    /// <param name="entry">None for an empty cell.</param>
    /// <param name="label">What it is called here.</param>
    /// <param name="isSelected">It is the chosen one.</param>
    /// <param name="onClick">Gets it at a touch.</param>
    public void Setup(Entry? entry, string label, bool isSelected, Action<Entry> onClick)
    {
        GameObject.SetActive(entry is not null);
        m_TextName.Content = label;
        m_ImageSelected.SetActive(isSelected);
        m_OnClick = onClick;
        if (entry is not null && entry != m_Entry)
        {
            Show(entry);
        }

        m_Entry = entry;
    }

    public void OnClickCell()
    {
        if (m_Entry is not null)
        {
            m_OnClick.Call(m_Entry);
        }
    }

    /// <summary>What a cell shows besides the name.</summary>
    protected virtual void Show(Entry entry)
    {
    }
}
