using System;
using System.Collections.Generic;
using App.General;
using App.Network.Entity.Item;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.ItemBox;

/// <summary>The items of the open tab, in the order that the player has chosen.</summary>
public sealed partial class Model : Component
{
    private const int PacketSize = 100;

    private readonly PagingRequest<Item[], ItemBoxSortFilter.Sort, MyInventory.Filter> m_PagingRequest = PagingRequestCreator.Create(new PagingItem());

    /// <summary>One work for each item, whatever tab shows it.</summary>
    private readonly Dictionary<int, ItemWork> m_ItemWorkDictionary = [];

    /// <summary>As the server lists them. Those whose page hasn't come yet are empty.</summary>
    private ItemIconContent[] m_CurrentIconContentList = [];
    private ItemIconContent[] m_OrderedIconContentList = [];
    private ItemBoxSortFilter.Sort m_Sort;
    private int m_LastPage;

    /// <summary>Counts the changes of tab: a page that was asked for before the last one is of no use any more.</summary>
    private int m_FilterChanges;

    /// <summary>While one runs, the player waits.</summary>
    public ConnectNotifier requests { get; } = new();

    /// <summary>Items have come that the list showed as empty places.</summary>
    public Action? onLoadData { private get; set; }

    /// <summary>The first page has come.</summary>
    public bool ready { get; private set; }

    public int maxInventoryCount => GameWork.instance?.maxInventoryCount ?? 0;

    public int currentInventoryCount => m_CurrentIconContentList.Length;

    public void Setup() => m_PagingRequest.Initialize(PacketSize, 1, (items, totalCount) =>
    {
        Begin(items, totalCount);
        ready = true;
    });

    public ItemIconContent GetItemIconContent(int index) => m_OrderedIconContentList[index];

    /// <summary>Opens another tab.</summary>
    public void ChangeFilter(ItemBoxSortFilter.Filter filter, ItemBoxSortFilter.Sort sort, Action? onSuccess)
    {
        m_FilterChanges++;
        requests.Connect();
        m_PagingRequest.ChangeFilter((MyInventory.Filter)filter, (items, totalCount) =>
        {
            m_Sort = sort;
            Begin(items!, totalCount);
            requests.Disconnect();
            onSuccess.Call();
        });
    }

    public void ChangeSort(ItemBoxSortFilter.Sort sort)
    {
        m_Sort = sort;
        m_OrderedIconContentList = ItemBoxSortFilter.Order(m_CurrentIconContentList, static content => content.itemWork, sort);
    }

    /// <summary>Fetches what lies around a place in the list, unless it was asked for before.</summary>
    /// <param name="ratio">From the top (0) to the bottom (1).</param>
    public void LoadData(float ratio)
    {
        int page = (int)MathF.Round(float.Clamp(ratio, 0, 1) * (currentInventoryCount / PacketSize));
        if (page != m_LastPage)
        {
            m_LastPage = page;
            LoadPage(page);
        }
    }

    /// <summary>The player has seen these new items.</summary>
    public void DropNewPostItems(int[] itemIds)
    {
        if (itemIds.Length > 0)
        {
            new MyInventory().DropNewPost(itemIds, null);
        }
    }

    private void LoadPage(int page)
    {
        int change = m_FilterChanges;
        m_PagingRequest.Paging(page, (items, data) =>
        {
            if (items is not null && change == m_FilterChanges)
            {
                SetupItemWork(items, data.offset);
                onLoadData.Call();
            }
        });
    }

    private void Begin(Item[] items, int totalCount)
    {
        m_LastPage = 0;
        m_CurrentIconContentList = new ItemIconContent[totalCount];
        for (int i = 0; i < totalCount; i++)
        {
            m_CurrentIconContentList[i] = new ItemIconContent();
        }

        SetupItemWork(items, 0);
    }

    /// <summary>An item that the game doesn't know leaves its place empty.</summary>
    private void SetupItemWork(Item[] items, int offset)
    {
        for (int i = 0; i < items.Length && offset + i < m_CurrentIconContentList.Length; i++)
        {
            m_CurrentIconContentList[offset + i].Setup(GetItemWork(items[i]));
        }

        ChangeSort(m_Sort);
    }

    private ItemWork? GetItemWork(Item item)
    {
        if (m_ItemWorkDictionary.TryGetValue(item.id, out ItemWork? known))
        {
            known.SetBag(item.bagCount);
            known.isNew = item.isNew;
            return known;
        }

        ItemWork? made = ItemFactory.CreateItemWork(item.id, item.bagCount, item.equipmentCount, item.pocketCount, item.isNew);
        if (made is not null)
        {
            m_ItemWorkDictionary.Add(item.id, made);
        }

        return made;
    }
}
