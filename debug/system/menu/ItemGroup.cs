/*
 * Keeps items in the order in which they were added and lays them out by handing one running
 * position through all of them, so a group inside a group goes on where the item before it ended.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>Base of what holds items, one below the other: an object of its own that fills the one around it.</summary>
public abstract class ItemGroup<TItem> : MenuItem
    where TItem : MenuItem
{
    private readonly List<TItem> m_MenuItemList = [];

    private protected ItemGroup(Manager manager, string name, Transform parent)
    {
        this.manager = manager;
        gameObject = new GameObject(name, parent, isRect: true);
        RectTransform rect = (RectTransform)gameObject.Transform;
        // Anchors at both corners and no extra size make the object as large as its parent.
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.SizeDelta = Vector2.Zero;
    }

    public GameObject gameObject { get; }

    private protected Manager manager { get; }

    public override void Operate(ref Vector2 anchoredPosition)
    {
        foreach (TItem item in m_MenuItemList)
        {
            item.Operate(ref anchoredPosition);
        }
    }

    private protected T Add<T>(T item)
        where T : TItem
    {
        m_MenuItemList.Add(item);
        // The item must be in the list by now, or this layout would miss it.
        manager.UpdateContent();
        return item;
    }
}
