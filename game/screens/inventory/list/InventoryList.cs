using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Entity.Item;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Fwk.Core;

namespace App.Sequence.Inventory;

/// <summary>The player's items of one kind, for a screen that moves them about. It fetches them in blocks, as they come near.</summary>
/// <param name="activator">Says which items can be chosen.</param>
/// <param name="getUsed">What is worn, or in pockets. Lists show these very works, so that both see every change.</param>
public sealed class InventoryList(ItemIconContent.IActivator activator, Func<IEnumerable<ItemWork?>> getUsed)
{
    private const int PagingLimit = 96;

    /// <summary>One work for each item, whatever list or slot shows it.</summary>
    private readonly Dictionary<int, ItemWork> m_ItemWorkDictionary = [];

    /// <summary>Of these only the pieces that are worn or in a pocket are known yet.</summary>
    private readonly HashSet<int> m_FirstItemIds = [];
    private readonly HashSet<int> m_ConnectedIndexHashSet = [];
    private readonly HashSet<int> m_NewItemIds = [];

    /// <summary>As the server lists them; empty where the block hasn't come yet.</summary>
    private readonly List<ItemIconContent> m_Contents = [];
    private ItemIconContent[] m_Ordered = [];
    private MyInventory.Filter? m_Filter;
    private ItemSortFilter.Sort m_Sort = ItemSortFilter.Sort.ItemId;

    /// <summary>Other entries than before stand in their places.</summary>
    public Action? onOrdered { private get; set; }

    /// <summary>While one runs, the player waits.</summary>
    public ConnectNotifier requests { get; } = new();

    /// <summary>In the order that the player has chosen.</summary>
    public IReadOnlyList<ItemIconContent> contents => m_Ordered;

    /// <summary>Shows another kind of items. Those of the same kind stay.</summary>
    public void ChangeFilter(MyInventory.Filter filter)
    {
        if (filter != m_Filter)
        {
            m_Filter = filter;
            m_ConnectedIndexHashSet.Clear();
            m_Contents.Clear();
            m_Ordered = [];
        }
    }

    public void Order(ItemSortFilter.Sort sort)
    {
        m_Sort = sort;
        m_Ordered = ItemSortFilter.Order(m_Contents, static content => content.itemWork, sort);
        onOrdered.Call();
    }

    /// <summary>Fetches the block with an entry, unless it was asked for before.</summary>
    /// <param name="index">The entry's place in <see cref="contents"/>.</param>
    /// <param name="onFinish">The entry is there.</param>
    public void ConnectInventory(int index, Action? onFinish)
    {
        int block = index < m_Ordered.Length ? m_Contents.IndexOf(m_Ordered[index]) / PagingLimit : 0;
        if (!m_ConnectedIndexHashSet.Add(block))
        {
            onFinish.Call();
            return;
        }

        requests.Connect();
        new MyInventory().GetPaging(
            m_Filter ?? default,
            (items, totalCount) =>
            {
                ShareUsed();
                ChangeInventoryCount(totalCount);
                SetupInventoryWork(items, block * PagingLimit);
                Order(m_Sort);
                requests.Disconnect();
                onFinish.Call();
            },
            PagingLimit,
            block * PagingLimit);
    }

    /// <summary>The player sees these entries.</summary>
    public void AddNewItems(int index, int count)
    {
        for (int i = index; i < Math.Min(index + count, m_Ordered.Length); i++)
        {
            if (m_Ordered[i].itemWork is { isNew: true } item)
            {
                m_NewItemIds.Add(item.itemId);
            }
        }
    }

    /// <summary>What the player has seen is new no longer.</summary>
    public void PostNewItems()
    {
        if (m_NewItemIds.Count > 0)
        {
            foreach (int id in m_NewItemIds)
            {
                m_ItemWorkDictionary[id].isNew = false;
            }

            new MyInventory().DropNewPost([.. m_NewItemIds], null);
            m_NewItemIds.Clear();
        }
    }

    /// <summary>Not before: what was asked of the player earlier, and came late, has made them anew.</summary>
    private void ShareUsed()
    {
        foreach (ItemWork item in getUsed().OfType<ItemWork>())
        {
            if (m_ItemWorkDictionary.TryAdd(item.itemId, item))
            {
                m_FirstItemIds.Add(item.itemId);
            }
        }
    }

    private void ChangeInventoryCount(int totalCount)
    {
        while (m_Contents.Count < totalCount)
        {
            m_Contents.Add(new ItemIconContent(activator));
        }

        m_Contents.RemoveRange(totalCount, m_Contents.Count - totalCount);
    }

    private void SetupInventoryWork(Item[] items, int offset)
    {
        for (int i = 0; i < items.Length && offset + i < m_Contents.Count; i++)
        {
            m_Contents[offset + i].Setup(GetItemWork(items[i]));
        }
    }

    private ItemWork? GetItemWork(Item item)
    {
        if (!m_ItemWorkDictionary.TryGetValue(item.id, out ItemWork? work))
        {
            work = ItemFactory.CreateItemWork(item.id, item.bagCount, item.equipmentCount, item.pocketCount, item.isNew);
            if (work is not null)
            {
                m_ItemWorkDictionary.Add(item.id, work);
            }
        }
        else if (m_FirstItemIds.Remove(item.id))
        {
            // The server may not know yet what has just been moved: only the sum is sure.
            work.SetBag(item.bagCount + item.equipmentCount + item.pocketCount - work.equipmentCount - work.pocketCount);
            work.isNew = item.isNew;
        }

        return work;
    }
}
