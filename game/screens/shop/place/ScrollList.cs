using System;
using System.Collections.Generic;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.ItemShop;

/// <summary>The entries of a shop, as rows with buttons or as a grid of icons.</summary>
public sealed class ScrollList : Component
{
    private const int Grid = 1;
    private const int ColumnCount = 4;

    [Authored] private ScrollRect m_ScrollRect = null!;

    /// <summary>The rows, then the grid.</summary>
    [Authored] private WrapContent[] m_WrapContents = [];

    /// <summary>Places whose page has yet to come, and the entry that belongs there.</summary>
    private readonly Dictionary<ListItem, int> m_EmptyPlaces = [];
    private Model m_Model = null!;
    private int m_CurrentContentIndex;

    public Action<ShopWork>? onClickActiveItem { private get; set; }

    public Action<ShopWork>? onLongClickActiveItem { private get; set; }

    /// <summary>Another number was chosen in a row.</summary>
    public Action? onValueChanged { private get; set; }

    /// <summary>Hears of each item that is shown.</summary>
    public Action<ItemWork>? onShowItem { private get; set; }

    public bool isGridMode => m_CurrentContentIndex == Grid;

    public CostType costType => m_Model.costType;

    public ScrollRect scrollRect => m_ScrollRect;

    public void Setup(Model model)
    {
        m_Model = model;
        m_WrapContents[0].Show<ListItem>(model.contentCount, SetupItem);
        m_WrapContents[Grid].Show<ListRow>((model.contentCount + ColumnCount - 1) / ColumnCount, SetupRow);
    }

    public void ChangeWrapContent(int contentIndex)
    {
        m_CurrentContentIndex = contentIndex;
        ObjectSwitcher.ShowOnly(Array.ConvertAll(m_WrapContents, static content => content.GameObject), contentIndex);
        m_ScrollRect.Content = (RectTransform)m_WrapContents[contentIndex].Transform;
        Refresh();
    }

    public void Refresh() => m_WrapContents[m_CurrentContentIndex].Refresh();

    public void OnClickActiveItem(ShopWork shopWork) => onClickActiveItem.Call(shopWork);

    public void OnLongClickActiveItem(ShopWork shopWork) => onLongClickActiveItem.Call(shopWork);

    public void OnValueChanged() => onValueChanged.Call();

    private void SetupRow(ListRow row, int index)
    {
        for (int i = 0; i < row.listItemCount; i++)
        {
            SetupItem(row.GetListItem<ListItem>(i)!, (index * ColumnCount) + i);
        }
    }

    /// <summary>Shows neither look where the list has ended, or where the page has yet to come.</summary>
    private void SetupItem(ListItem item, int index)
    {
        ShopWork? shopWork = index < m_Model.contentCount ? m_Model.GetShopItemIconContent(index).shopWork : null;
        item.active!.SetActive(shopWork is { isHidden: false });
        item.deactive!.SetActive(shopWork is { isHidden: true });
        bool isLate = m_EmptyPlaces.Remove(item, out int awaited) && awaited == index;
        if (shopWork is null)
        {
            m_EmptyPlaces.Add(item, index);
        }
        else if (shopWork.isHidden)
        {
            item.deactive.GetComponent<ListHiddenItem>()!.Setup(shopWork);
        }
        else
        {
            item.active.GetComponent<ListActiveItemBase>()!.Setup(shopWork, this, isLate);
            onShowItem.Call(shopWork.itemWork);
        }
    }
}
