/*
 * Remembers one sort choice for each tab and offers the choices that the tab allows. A choice is
 * kept as an index into currentSortSettings, which depends on m_CurrentFilter. Opening a tab or
 * picking an order updates that state first, then the label, and then calls out through
 * onChangeFilter or onChangeSort.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;
using static App.Sequence.ItemBox.ItemBoxSortFilter;

namespace App.Sequence.ItemBox;

public sealed partial class View
{
    private static readonly SortSetting[] s_SortSettings = [new("SYSTEM_SORT_GET", Sort.Get), new("SYSTEM_SORT_ITEM_ID", Sort.ItemId)];

    /// <summary>
    /// Must stay below s_SortSettings: static fields are initialized in the order they are written,
    /// and this one copies the other's entries.
    /// </summary>
    private static readonly SortSetting[] s_EquipmentSortSettings =
    [
        .. s_SortSettings,
        new("SYSTEM_SORT_WEAPON_PRIO", Sort.Weapon),
        new("SYSTEM_SORT_SHIELD_PRIO", Sort.Shield),
        new("SYSTEM_SORT_ARMOR_PRIO", Sort.Armor),
        new("SYSTEM_SORT_ACCESSORY_PRIO", Sort.Accessory),
        new("SYSTEM_SORT_ORB_PRIO", Sort.Orb),
    ];

    /// <summary>For more and more choices.</summary>
    [Authored] private GameObject[] m_SortFilterPrefabs = [];

    /// <summary>The choice of each tab.</summary>
    private readonly int[] m_SortIndexes = new int[Enum.GetValues<Filter>().Length];

    private SortSetting[] currentSortSettings => m_CurrentFilter == Filter.Equipment ? s_EquipmentSortSettings : s_SortSettings;

    private SortSetting currentSort => currentSortSettings[m_SortIndexes[(int)m_CurrentFilter]];

    public void OnClickSort()
    {
        SortSetting[] settings = currentSortSettings;
        SortFilter.Open(m_SortFilterPrefabs, settings.Length).Setup(Array.ConvertAll(settings, static setting => setting.textId), m_SortIndexes[(int)m_CurrentFilter], index =>
        {
            m_SortIndexes[(int)m_CurrentFilter] = index;
            m_TextSort.id = currentSort.textId;
            onChangeSort.Call(currentSort.sort);
        });
    }

    private void OnItemTabChange(Filter filter)
    {
        // Comes before currentSort is read: an index of 3 means Shield under Equipment but lies
        // outside the two choices of the other tabs.
        m_CurrentFilter = filter;
        m_TextSort.id = currentSort.textId;
        onChangeFilter.Call(filter, currentSort.sort);
    }

    private readonly record struct SortSetting(string textId, Sort sort);
}
