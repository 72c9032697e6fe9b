/*
 * Shows the items in a grid that can be searched by name or id and narrowed by kind. Setup fills
 * the list and gives it Matches, which joins the search text with the chosen kinds; touching a
 * cell opens the detail window through Show. The dropdown and the filter window change what
 * Matches goes by, so each of them has to start the search again.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Development;
using App.Work;
using Engine;

namespace App.Sequence.Viewer.ItemViewer;

/// <summary>The grid of items. A touch tells more of one; a window says which kinds are shown.</summary>
public sealed class View : ViewerView
{
    private const string All = "All";

    [Authored] private EntryList m_ItemList = null!;
    [Authored] private ItemDetailWindow m_ItemDetail = null!;

    /// <summary>What the cells say, and with it what a search looks at.</summary>
    [Authored] private Dropdown m_DropDownName = null!;

    /// <summary>Has a toggle for each kind, by its name, and one for all.</summary>
    [Authored] private GameObject m_FilterWindow = null!;

    /// <summary>
    /// Starts with every kind, so nothing is held back until the filter window is closed with
    /// another choice.
    /// </summary>
    private HashSet<ItemKind1> m_CurrentFilters = [.. Enum.GetValues<ItemKind1>()];

    private bool showsId => m_DropDownName.Value == 1;

    public void OnClickItemDetailOK() => m_ItemDetail.GameObject.SetActive(false);

    public void OnClickFilterWindow() => m_FilterWindow.SetActive(true);

    public void OnClickCloseFilterWindow()
    {
        // Toggle names must be names of ItemKind1, or the parse throws; the one for all is no kind
        // and has to be left out.
        HashSet<ItemKind1> chosen = [.. m_FilterWindow.GetComponentsInChildren<Toggle>()
            .Where(static toggle => toggle.IsOn && toggle.Name != All)
            .Select(static toggle => Enum.Parse<ItemKind1>(toggle.Name))];
        // Compares as sets, so closing the window without a change spares the search.
        if (!chosen.SetEquals(m_CurrentFilters))
        {
            m_CurrentFilters = chosen;
            m_ItemList.Search();
        }

        m_FilterWindow.SetActive(false);
    }

    /// <summary>
    /// Sets the toggles without their events, so that they don't call back. The list follows only
    /// when the window is closed.
    /// </summary>
    public void OnChangeAll(bool isOn) => m_FilterWindow.GetComponentsInChildren<Toggle>().ForEach(toggle => toggle.SetWithoutEvent(isOn));

    public override void Setup()
    {
        m_DropDownName.AddOptions(["名前", "ID"]);
        m_DropDownName.OnValueChanged.AddListener(_ => m_ItemList.Search());
        m_ItemList.label = entry => showsId ? entry.idText : entry.name;
        m_ItemList.Setup(
            Database.instance is { } database ? Item.CreateList(database) : [],
            Matches,
            Show,
            ("ID順", static entry => entry.id),
            ("名前順", static entry => entry.name));
    }

    /// <summary>
    /// Both must hold: with no kind chosen nothing is shown, whatever the text.
    /// </summary>
    private bool Matches(Entry entry, string text) =>
        m_CurrentFilters.Contains(((Item)entry).work.kind1) && (showsId ? entry.idText : entry.name).Contains(text, StringComparison.Ordinal);

    private void Show(Entry entry)
    {
        m_ItemDetail.GameObject.SetActive(true);
        m_ItemDetail.Setup((Item)entry);
    }
}
