/*
 * Shows a long list through rows that the wrapping content hands out again and again. AddButton
 * only stores the entry and reports the new count; OnInitializeItem fills a row when the content
 * asks for one.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>A list of buttons that scrolls.</summary>
public sealed class RootListGroup : ItemControl
{
    private const int ScrollBarWidth = 20;

    private readonly List<Item> m_ItemList = [];
    private readonly WrapContent m_WrapContent;

    internal RootListGroup(Manager manager, Transform parent, string displayName, int width, int height, int itemHeight)
        : base(manager.listTemplate, parent, displayName)
    {
        // The layout of the page reads this height to place what comes below.
        rectTransform.SizeDelta = new Vector2(width, height);
        Transform content = gameObject.Transform.Find("Viewport/Content")!;
        RectTransform template = (RectTransform)content.Find("ItemTemplate")!;
        // Leaves room for the scroll bar: a list 300 wide has rows of 280.
        template.SizeDelta = new Vector2(width - ScrollBarWidth, itemHeight);
        template.GameObject.SetActive(false);
        m_WrapContent = content.GameObject.GetComponent<WrapContent>()!;
        m_WrapContent.onInitializeItem.AddListener(OnInitializeItem);
    }

    /// <param name="displayName">Stands on the row.</param>
    /// <param name="onClick">Is told the name.</param>
    public void AddButton(string displayName, Action<string> onClick)
    {
        m_ItemList.Add(new Item(displayName, onClick));
        // The entry is stored first, so a row asked for during the resize can find it.
        m_WrapContent.Resize(m_ItemList.Count);
    }

    private void OnInitializeItem(RectTransform rectTransform, int wrapIndex, int realIndex)
    {
        // Rows outside the list are left as they are.
        if (realIndex >= 0 && realIndex < m_ItemList.Count)
        {
            Item item = m_ItemList[realIndex];
            Event onClick = rectTransform.GameObject.GetComponentInChildren<Button>(includeInactive: true)!.OnClick;
            // A row may have shown another entry before, whose action would otherwise run on a
            // click as well.
            onClick.RemoveAllListeners();
            onClick.AddListener(() => item.onClick.Call(item.displayName));
            rectTransform.GameObject.GetComponentInChildren<Text>(includeInactive: true)!.Content = item.displayName;
        }
    }

    private sealed record Item(string displayName, Action<string> onClick);
}
