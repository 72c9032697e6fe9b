/*
 * Draws the bag as a grid with rows of four or as a list of single items, both fed by index from
 * the model's ordered list. Refresh rebuilds the chosen content from the top, while
 * ReflectInventory and the model's onLoadData redraw it in place. Scrolling asks the model for the
 * page nearby, whose arrival comes back through onLoadData. Through BagIcon.IWork the view gives
 * icons their cached texts and gathers the ids of new items shown. Setup must come before anything
 * that reads m_Model.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.ItemBox;

/// <summary>Tabs over a grid or a list of the player's things.</summary>
public sealed partial class View : ScreenView, BagIcon.IWork
{
    /// <summary>
    /// Rows are counted with this number but filled by the row's listItemCount; the two must agree,
    /// or the last items would be missing or empty rows appear.
    /// </summary>
    private const int ItemCountInRow = 4;

    [Authored] private ScrollRect m_ScrollRect = null!;

    /// <summary>The grid, and the list.</summary>
    [Authored] private WrapContent[] m_WrapContens = [];
    [Authored] private Tab[] m_Tabs = [];
    [Authored] private InventoryCountBox m_InventoryCountBox = null!;
    [Authored] private Localize m_TextSort = null!;
    [Authored] private GameObject m_EmptyMessage = null!;

    /// <summary>
    /// Keyed by item id, so the texts stay bound to the first work seen with that id.
    /// </summary>
    private readonly Dictionary<int, ItemWorkTexts> m_ItemWorkTextDictionry = [];
    private readonly HashSet<int> m_NewItemIDs = [];
    private Model m_Model = null!;
    private ItemBoxSortFilter.Filter m_CurrentFilter;
    private int m_CurrentContentIndex;

    public Action? onClickPocket { private get; set; }

    public Action<ItemWork>? onClickIcon { private get; set; }

    public Action<ItemWork>? onLongPressIcon { private get; set; }

    /// <summary>Also takes the order in which the player wants to see the tab.</summary>
    public Action<ItemBoxSortFilter.Filter, ItemBoxSortFilter.Sort>? onChangeFilter { private get; set; }

    public Action<ItemBoxSortFilter.Sort>? onChangeSort { private get; set; }

    public int[] showedNewItemIds => [.. m_NewItemIDs];

    private WrapContent currentContent => m_WrapContens[m_CurrentContentIndex];

    public void Setup(Model model)
    {
        m_Model = model;
        model.onLoadData = () => currentContent.Refresh();
        // Toggles report being switched off as well; without the check, the tab being left would
        // ask for its page too.
        Array.ForEach(m_Tabs, tab => tab.toggle.OnValueChanged.AddListener(isOn =>
        {
            if (isOn)
            {
                OnItemTabChange(tab.filter);
            }
        }));
        Refresh();
    }

    /// <summary>Shows the model's list from its top.</summary>
    public void Refresh()
    {
        ReflectCount();
        m_EmptyMessage.SetActive(m_Model.currentInventoryCount == 0);
        for (int i = 0; i < m_WrapContens.Length; i++)
        {
            m_WrapContens[i].GameObject.SetActive(i == m_CurrentContentIndex);
        }

        // The scroll rect moves one content at a time, so it must be given the one just activated.
        m_ScrollRect.Content = (RectTransform)currentContent.Transform;
        if (m_CurrentContentIndex == 0)
        {
            // Rounds up: 9 items give (9 + 3) / 4 = 3 rows, 8 give 2, and none give 0.
            currentContent.Show<ListRow>((m_Model.currentInventoryCount + ItemCountInRow - 1) / ItemCountInRow, ShowRow);
        }
        else
        {
            currentContent.Show<ItemBoxDetailIcon>(m_Model.currentInventoryCount, (icon, index) => icon.Setup(m_Model.GetItemIconContent(index), this));
        }

        m_ScrollRect.VerticalNormalizedPosition = 1;
    }

    /// <summary>Something was used: the list stays where it is.</summary>
    public void ReflectInventory()
    {
        ReflectCount();
        currentContent.Refresh();
        UpdatePlayerStatusWindow();
    }

    public override void Close()
    {
        m_ScrollRect.StopMovement();
        base.Close();
    }

    public void OnClickPocketButton() => onClickPocket.Call();

    public void OnShowTypeChanged(int index)
    {
        m_CurrentContentIndex = index;
        Refresh();
    }

    /// <summary>
    /// Position 1 is the top here, while LoadData counts 0 as the top, hence the subtraction.
    /// </summary>
    public void OnScrollValueChanged(Vector2 position) => m_Model.LoadData(1 - position.Y);

    public void OnInitializeItemList(List<RectTransform> rows)
    {
        // Inactive receivers are included, so hidden cells react once they are shown. Each call
        // adds listeners: passing the same rows twice would make one touch count twice.
        foreach (TouchReceiver receiver in rows.SelectMany(static row => row.GameObject.GetComponentsInChildren<TouchReceiver>(true)))
        {
            BagIcon icon = receiver.GetComponent<BagIcon>()!;
            receiver.PassDragsTo(m_ScrollRect);
            receiver.onClick.AddListener(_ => OnClickIcon(icon));
            receiver.onBeginLongTap.AddListener(_ => OnLongPressIcon(icon));
        }
    }

    ItemWorkTexts BagIcon.IWork.GetItemWorkText(ItemWork itemWork)
    {
        if (!m_ItemWorkTextDictionry.TryGetValue(itemWork.itemId, out ItemWorkTexts? texts))
        {
            texts = new ItemWorkTexts(itemWork);
            m_ItemWorkTextDictionry.Add(itemWork.itemId, texts);
        }

        return texts;
    }

    void BagIcon.IWork.AddShowedNewItem(ItemWork itemWork)
    {
        if (itemWork.isNew)
        {
            m_NewItemIDs.Add(itemWork.itemId);
        }
    }

    protected override void OnDestroy() => ClosePlayerStatusWindow();

    private void OnClickIcon(BagIcon icon)
    {
        // Reads what the icon shows at the moment of the touch; a place whose page hasn't come yet
        // has no work and does not react.
        if (icon.itemIconContent?.itemWork is { } itemWork)
        {
            SoundSetting.PlaySound(SoundSetting.Type.Decide);
            onClickIcon.Call(itemWork);
        }
    }

    private void OnLongPressIcon(BagIcon icon)
    {
        if (icon.itemIconContent?.itemWork is { } itemWork)
        {
            onLongPressIcon.Call(itemWork);
        }
    }

    private void ReflectCount() => m_InventoryCountBox.SetInventoryCount(m_Model.currentInventoryCount, m_Model.maxInventoryCount);

    private void ShowRow(ListRow row, int index)
    {
        for (int i = 0; i < row.listItemCount; i++)
        {
            // With 9 items and 4 cells, row 2 covers slots 8 to 11: slot 8 is filled, the rest
            // show their empty side.
            int slot = (index * row.listItemCount) + i;
            ListItem cell = row.GetListItem<ListItem>(i)!;
            bool isFilled = slot < m_Model.currentInventoryCount;
            cell.active!.SetActive(isFilled);
            cell.deactive!.SetActive(!isFilled);
            if (isFilled)
            {
                cell.active.GetComponent<ItemBoxIcon>()!.Setup(m_Model.GetItemIconContent(slot), this);
            }
        }
    }

    /// <summary>What a tab shows.</summary>
    public sealed class Tab
    {
        [Authored] private Toggle m_Toggle = null!;
        [Authored] private ItemBoxSortFilter.Filter m_Filter;

        public Toggle toggle => m_Toggle;

        public ItemBoxSortFilter.Filter filter => m_Filter;
    }
}
