/*
 * Lets the player pick by tabs which chests are listed. SetupFilterTabs marks the tab of the
 * model's filter, then listens to the toggles. A tab that goes on asks onFilterChanged, and a
 * refusal marks the model's tab again. It reads m_Model, which must be set before.
 */
using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.TreasureBox;

public sealed partial class View
{
    [Authored] private FilterTab[] m_FilterTabs = [];

    /// <summary>Says whether the tab may be changed.</summary>
    public Func<SortFilter.Filter, bool>? onFilterChanged { private get; set; }

    public void ActiveFilterTab() => Array.ForEach(m_FilterTabs, static tab => tab.toggle.Interactable = true);

    public void DeactiveFilterTab() => Array.ForEach(m_FilterTabs, static tab => tab.toggle.Interactable = false);

    private void SetupFilterTabs()
    {
        ShowFilterTab();
        foreach (FilterTab tab in m_FilterTabs)
        {
            tab.toggle.OnValueChanged.AddListener(isOn =>
            {
                // A toggle that goes off is passed over, so the question is put just for the tab
                // that goes on.
                if (isOn && !onFilterChanged.Call(tab.filter, false))
                {
                    ShowFilterTab();
                }
            });
        }
    }

    /// <summary>
    /// Without a tab for the model's filter nothing changes. The event is left out, or putting a
    /// tab back would ask again.
    /// </summary>
    private void ShowFilterTab() => Array.Find(m_FilterTabs, tab => tab.filter == m_Model.filter)?.toggle.SetWithoutEvent(true);

    /// <summary>A tab and what it lists.</summary>
    private sealed class FilterTab
    {
        [Authored] private Toggle m_Toggle = null!;
        [Authored] private SortFilter.Filter m_Filter;

        public Toggle toggle => m_Toggle;

        public SortFilter.Filter filter => m_Filter;
    }
}
