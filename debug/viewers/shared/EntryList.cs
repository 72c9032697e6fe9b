using System;
using System.Collections.Generic;
using System.Linq;
using App.Development;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.Viewer;

/// <summary>All that a viewer has to show, in the order and as far as the developer wants it. A touch chooses one.</summary>
public sealed class EntryList : Component
{
    /// <summary>Cells of a row.</summary>
    [Authored] private int m_Columns = 1;

    /// <summary>A touch on the chosen entry chooses it once more.</summary>
    [Authored] private bool m_SelectsAgain;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;
    [Authored] private InputField m_SearchField = null!;
    [Authored] private Dropdown m_DropDownSort = null!;
    [Authored] private Toggle m_SwitchOrder = null!;

    private Entry[] m_All = [];
    private Entry[] m_Shown = [];
    private (string Name, Func<Entry, IComparable> Key)[] m_Sorts = [];
    private Func<Entry, string, bool> m_Matches = null!;
    private Action<Entry>? m_OnSelect;
    private bool m_ShowsAll = true;

    /// <summary>How many are found.</summary>
    public int count => m_Shown.Length;

    public Entry? selected { get; private set; }

    /// <summary>What a cell says.</summary>
    public Func<Entry, string> label { get; set; } = static entry => entry.name;

    /// <param name="entries">Whatever there is.</param>
    /// <param name="matches">Whether an entry is what the text looks for.</param>
    /// <param name="onSelect">Gets each one that is chosen.</param>
    /// <param name="sorts">By what they can be ordered.</param>
    public void Setup(IEnumerable<Entry> entries, Func<Entry, string, bool> matches, Action<Entry> onSelect, params (string Name, Func<Entry, IComparable> Key)[] sorts)
    {
        (m_All, m_Matches, m_OnSelect, m_Sorts) = ([.. entries], matches, onSelect, sorts);
        m_DropDownSort.SetOptions(sorts.Select(static sort => sort.Name));
        m_DropDownSort.OnValueChanged.AddListener(_ => Search());
        m_SwitchOrder.SetWithoutEvent(true);
        m_SwitchOrder.OnValueChanged.AddListener(_ => Search());
        m_SearchField.OnValueChanged.AddListener(_ => Search());
        Search();
    }

    /// <summary>All that there is, or nothing.</summary>
    public void OnChangeShowTypeToggle(bool isOn)
    {
        m_ShowsAll = isOn;
        Search();
    }

    /// <summary>Looks for what is to be shown once more.</summary>
    public void Search()
    {
        IEnumerable<Entry> found = m_All.Where(entry => m_ShowsAll && m_Matches(entry, m_SearchField.Value));
        Func<Entry, IComparable> key = m_Sorts[m_DropDownSort.Value].Key;
        m_Shown = [.. m_SwitchOrder.IsOn ? found.OrderBy(key) : found.OrderByDescending(key)];
        Refresh();
    }

    /// <summary>Chooses an entry, and may bring it into view.</summary>
    public void Select(Entry entry, bool scrolls)
    {
        selected = entry;
        Refresh();
        int row = Array.IndexOf(m_Shown, entry) / m_Columns;
        int last = (m_Shown.Length - 1) / m_Columns;
        if (scrolls && m_Shown.Contains(entry))
        {
            m_ScrollRect.VerticalNormalizedPosition = last > 0 ? 1 - ((float)row / last) : 1;
        }

        m_OnSelect.Call(entry);
    }

    /// <summary>Chooses the one after the chosen one, or before it; after the last comes the first.</summary>
    public void Turn(int step)
    {
        if (m_Shown.Length > 0)
        {
            int index = selected is null ? -1 : Array.IndexOf(m_Shown, selected);
            Select(m_Shown[index < 0 ? (step > 0 ? 0 : ^1) : (index + step + m_Shown.Length) % m_Shown.Length], true);
        }
    }

    private void Refresh()
    {
        int rows = (m_Shown.Length + m_Columns - 1) / m_Columns;
        m_WrapContent.Show<EntryRow>(rows, (row, index) =>
        {
            for (int i = 0; i < row.cells.Length; i++)
            {
                Entry? entry = m_Shown.ElementAtOrDefault((index * m_Columns) + i);
                row.cells[i].Setup(entry, entry is null ? "" : label(entry), entry is not null && entry == selected, OnClick);
            }
        });
    }

    private void OnClick(Entry entry)
    {
        if (m_SelectsAgain || entry != selected)
        {
            Select(entry, false);
        }
    }
}
