/*
 * Fills the list of the panel with the player's items of one kind and lets him choose their order.
 * Page and sort choice are kept per kind, so going from weapons to orbs and back finds both as
 * they were. Select leads here through SetupContents, and so does a new choice in the sort window.
 * m_Selected must be set by then, because its item is handed to the pages.
 */
using System;
using App.UI;
using Engine;

namespace App.Sequence.EquipmentCustomization;

public sealed partial class View
{
    /// <summary>For more and more choices.</summary>
    [Authored] private GameObject[] m_SortFilterPrefabs = [];
    [Authored] private Localize m_TextSort = null!;
    [Authored] private Localize m_TextEmpty = null!;

    /// <summary>Of each kind of list: the page last seen, and what it is sorted by.</summary>
    private readonly int[] m_Pages = new int[Enum.GetValues<EquipmentKind>().Length];
    /// <summary>
    /// The default of 0 and 0 stands for the first row, so each kind has a valid choice from the
    /// start.
    /// </summary>
    private readonly SortChoice[] m_SortChoices = new SortChoice[Enum.GetValues<EquipmentKind>().Length];
    private EquipmentKind m_Kind = EquipmentKind.Weapon;

    private SortSetting[] currentSortSettings => SortSettings.Get(m_Kind);

    public void OnClickSort()
    {
        SortSetting[] settings = currentSortSettings;

        // The choice that leads to more choices shows them in the same window.
        SortFilter window = SortFilter.Open(m_SortFilterPrefabs, Array.Exists(settings, static setting => setting.links is not null) ? 12 : settings.Length);
        window.Setup(
            GetTextIds(settings),
            m_SortChoices[(int)m_Kind].row,
            row =>
            {
                // A row with links doesn't sort by itself; the callback below opens its links.
                if (settings[row].links is null)
                {
                    Sort(new SortChoice(row, 0));
                }
            },
            (row, isOn) =>
            {
                if (isOn && settings[row].links is { } links)
                {
                    // The same window now counts within the links, while row stays that of the
                    // first list. For accessories, row 10 and link 2 give SYSTEM_SORT_ABNO_SEEL.
                    window.Setup(GetTextIds(links), 0, link => Sort(new SortChoice(row, link)));
                }
            });
    }

    private static string[] GetTextIds(SortSetting[] settings) => Array.ConvertAll(settings, static setting => setting.textId);

    private void Sort(SortChoice choice)
    {
        m_SortChoices[(int)m_Kind] = choice;
        // Another order puts other items on each page, so the list starts over at the first one.
        m_Pages[(int)m_Kind] = 0;
        SetupContents(m_Kind);
    }

    /// <summary>Shows the player's items of a kind, on the page where he left them.</summary>
    private void SetupContents(EquipmentKind kind)
    {
        // Must come before currentSortSettings is read, which goes by m_Kind.
        m_Kind = kind;
        SortChoice choice = m_SortChoices[(int)kind];
        SortSetting setting = currentSortSettings[choice.row];
        // The link counts only where the row has links; else the row's own order is used.
        setting = setting.links?[choice.link] ?? setting;
        m_TextSort.id = setting.textId;
        m_TextEmpty.id = $"SYSTEM_EMPTY_{kind.ToString().ToUpperInvariant()}S";
        m_Model.inventory.ChangeFilter(Model.GetFilter(kind));
        m_Model.inventory.Order(setting.sort);
        int page = m_Pages[(int)kind];
        // Pages count from 0, so with 20 items on each, page 2 begins at item 40. The callback
        // keeps the page of this call but reads the selected slot's item when it runs.
        m_Model.inventory.ConnectInventory(page * m_ItemPages.itemCountInPage, () => m_ItemPages.Setup(m_Model.inventory, page, m_Selected.itemWork?.itemId ?? 0));
    }

    private readonly record struct SortChoice(int row, int link);
}
