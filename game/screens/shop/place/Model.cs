using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.General;
using App.Network.Service.My;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.ItemShop;

/// <summary>The goods of one shop in town, or the things that the player can sell.</summary>
public sealed partial class Model : Component
{
    private const int PagingLimit = 100;

    private readonly List<ShopItemIconContent> m_ContentList = [];
    private readonly List<ShopItemIconContent> m_HiddenContentList = [];
    private readonly HashSet<int> m_ConnectedIndexHashSet = [];
    private readonly ConnectNotifier m_ConnectNotifier = new();
    private PlaceFunctionWork? m_Place;
    private int? m_InventoryCount;
    private bool m_IsListed;

    /// <summary>Runs while something is bought or sold.</summary>
    public ConnectNotifier connectNotifier => m_ConnectNotifier;

    /// <summary>A page of the list has come.</summary>
    public Action? onListChanged { private get; set; }

    public bool ready => m_IsListed && m_InventoryCount is not null;

    /// <summary>The player sells; all other shops only sell to the player.</summary>
    public bool isSell => m_Place is null;

    public int placeFunctionId => m_Place?.id ?? Constants.SELL_SHOP_PLACE_FUNCTION_ID;

    public CostType costType => m_Place?.costType ?? CostType.Gold;

    public string title => m_Place?.name ?? Texts.Get("MENU_SHOP_CAPTION_SELL");

    public int placeLevel { get; private set; }

    /// <summary>The shop's experience and where its next level begins; empty at the top.</summary>
    public string exp { get; private set; } = "";

    /// <summary>The way to the next level, from 0 to 1.</summary>
    public float expRatio { get; private set; }

    /// <summary>Kinds of things in the bag; where the player sells, only those that can be sold.</summary>
    public int currentInventoryCount => m_InventoryCount ?? 0;

    public int maxInventoryCount => GameWork.instance?.maxInventoryCount ?? 0;

    /// <summary>With the goods of the next level, which come last.</summary>
    public int contentCount => m_ContentList.Count + m_HiddenContentList.Count;

    /// <summary>All that can be chosen, as far as it has come.</summary>
    public IEnumerable<ShopWork> shopWorks => m_ContentList.Select(static content => content.shopWork).OfType<ShopWork>();

    public void Setup(int placeFunctionId)
    {
        if (placeFunctionId != Constants.SELL_SHOP_PLACE_FUNCTION_ID)
        {
            m_Place = GameWork.instance!.AddPlaceFunctionWork(placeFunctionId, 0);
            SetupLevel(m_Place);
            new MyInventory().GetPaging(MyInventory.Filter.All, (_, totalCount) => m_InventoryCount = totalCount, 1, 0);
        }

        ConnectShop(0);
    }

    /// <summary>An entry of the list. When its page hasn't come yet, it is asked for.</summary>
    public ShopItemIconContent GetShopItemIconContent(int index)
    {
        if (index >= m_ContentList.Count)
        {
            return m_HiddenContentList[index - m_ContentList.Count];
        }

        ConnectShop(index / PagingLimit);
        return m_ContentList[index];
    }

    /// <summary>The same thing in hand for the window that asks for a number. What is chosen in the list doesn't count there.</summary>
    public ShopWork CreateSeparately(ShopWork shopWork)
    {
        ShopWork? separate = null;
        return separate = new ShopWork(shopWork.itemWork, shopWork.id, isSell ? null : new PurchaseRange(this, () => separate!.cost));
    }

    /// <summary>What the player brings to sell, as the list has it.</summary>
    public ShopWork FindShopWork(ItemWork itemWork) =>
        shopWorks.FirstOrDefault(row => row.itemWork.itemId == itemWork.itemId) ?? new ShopWork(itemWork, 0, null);

    /// <summary>The player has seen these new things.</summary>
    public void DropNewPostItems(int[] itemIds)
    {
        if (itemIds.Length > 0)
        {
            new MyInventory().DropNewPost(itemIds, null);
        }
    }

    private void SetupLevel(PlaceFunctionWork place)
    {
        Dictionary<int, ShopPlace>.ValueCollection goods = place.shopPlaceDictionary.Values;
        placeLevel = goods.Where(good => good.placeExp <= place.exp).Select(static good => (int)good.placeLv).DefaultIfEmpty(int.MinValue).Max();
        int? nextExp = goods.Where(good => good.placeExp > place.exp).Min(static good => (int?)good.placeExp);
        exp = nextExp is null ? "" : string.Create(CultureInfo.InvariantCulture, $"({place.exp}/{nextExp})");
        expRatio = nextExp is { } border ? (float)place.exp / border : 1;

        int? nextLevel = goods.Where(good => good.placeLv > placeLevel).Min(static good => (int?)good.placeLv);
        string message = Texts.Get("PLACE_SHOP_NEXT_LV", title, nextLevel);
        foreach (ShopPlace good in goods.Where(good => good.placeLv == nextLevel))
        {
            if (ItemFactory.CreateItemWork(good.itemId) is { } item)
            {
                ShopItemIconContent content = new();
                content.Setup(new ShopWork(item, good.id, null, message));
                m_HiddenContentList.Add(content);
            }
        }
    }

    /// <summary>Asks for each page once.</summary>
    private void ConnectShop(int page)
    {
        if (!m_ConnectedIndexHashSet.Add(page))
        {
            return;
        }

        int offset = page * PagingLimit;
        if (m_Place is null)
        {
            new MyInventory().GetPaging(
                MyInventory.Filter.Sellable,
                (items, totalCount) =>
                {
                    m_InventoryCount ??= totalCount;
                    SetupShopWork(Array.ConvertAll(items, CreateSale), offset, totalCount);
                },
                PagingLimit,
                offset);
        }
        else
        {
            new MyPlaceShop().Get(
                MyPlaceShop.Sort.Asc,
                m_Place.id,
                (products, totalCount) => SetupShopWork(Array.ConvertAll(products, CreatePurchase), offset, totalCount),
                PagingLimit,
                offset);
        }
    }

    private void SetupShopWork(ShopWork?[] page, int offset, int totalCount)
    {
        while (m_ContentList.Count < totalCount)
        {
            m_ContentList.Add(new ShopItemIconContent());
        }

        m_ContentList.RemoveRange(totalCount, m_ContentList.Count - totalCount);
        for (int i = 0; i < page.Length && offset + i < totalCount; i++)
        {
            m_ContentList[offset + i].Setup(page[i]);
        }

        m_IsListed = true;
        onListChanged.Call();
    }

    /// <summary>The shop only tells how many there are in all; the player knows which of them are worn or in a pocket.</summary>
    private ShopWork? CreatePurchase(Network.Entity.PlaceShop.Product product)
    {
        if (!m_Place!.shopPlaceDictionary.TryGetValue(product.id, out ShopPlace? good))
        {
            return null;
        }

        ItemWork? used = GameWork.instance?.playerWork is { } player
            ? Array.Find<ItemWork?>(
                [
                    player.weaponWork, player.shieldWork, player.protectorWork,
                    .. player.weaponOrbWorkArray, .. player.shieldOrbWorkArray, .. player.accessoryWorkArray, .. player.pocketWorkArray,
                ],
                item => item?.itemId == good.itemId)
            : null;
        (int worn, int inPocket) = (used?.equipmentCount ?? 0, used?.pocketCount ?? 0);
        return ItemFactory.CreateItemWork(good.itemId, product.playerItemCount - worn - inPocket, worn, inPocket, false) is { } item
            ? new ShopWork(item, product.id, new PurchaseRange(this, CalculateCost)) : null;
    }

    private static ShopWork? CreateSale(Network.Entity.Item.Item item) =>
        ItemFactory.CreateItemWork(item.id, item.bagCount, item.equipmentCount, item.pocketCount, item.isNew) is { } work ? new ShopWork(work, 0, null) : null;

    /// <summary>The last coin stays with the player.</summary>
    private sealed class PurchaseRange(Model model, Func<int> getChosenCost) : IRange
    {
        public bool CanIncrement(int cost) => cost + getChosenCost() < model.GetCost();
    }
}
