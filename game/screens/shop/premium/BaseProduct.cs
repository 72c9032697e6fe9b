using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.General;
using App.UI;
using App.Work;

namespace App.Sequence.PurchaseShop;

/// <summary>Something that the market sells: a pack of walk stones, a set of items, or places for chests.</summary>
public sealed class BaseProduct
{
    private readonly List<ItemWork> m_ItemWorkList = [];
    private readonly List<int> m_OverCountItemIds = [];

    public BaseProduct(Network.Entity.WalkStoneShop.Product product)
    {
        shopItemType = ShopItemType.WalkStone;
        (id, sortNum, price, productId) = (product.id, product.sortNum, product.purchasePrice, product.productId);
        (name, description) = (product.nameText, WorkText.Get(product.descriptionTextId));
        count = int.Parse(product.walkStoneNum, CultureInfo.InvariantCulture);
        (saleType, purchaseLimitCount) = ((SaleType)product.saleType, product.purchaseLimitNum);
        allowedPurchase = !product.isMonthlyUpperLimitExceeded;
        period = product.timeSale ? GetPeriod(product.saleEnd) : "";
        purchasedText = Texts.Get("GEM_SHOP_EXCHANGE_SUCCESS", name);
        if (Database.instance?.GetOpWalkStoneShopGroupList(product.shopGroupId) is { } group)
        {
            (groupSortNum, title) = (group.sortNum, WorkText.Get(group.textId));
        }
    }

    public BaseProduct(OpTreasureSlotShopList slot)
    {
        shopItemType = ShopItemType.TreasureBoxSlot;
        (id, sortNum, price) = (slot.id, slot.sortNum, slot.purchasePrice);
        (name, description) = (WorkText.Get(slot.nameTextId), WorkText.Get(slot.descriptionTextId));
        purchasedText = Texts.Get("GEM_SHOP_EXCHANGE_ITEM_SUCCESS", name);
        if (Database.instance is { } data
            && data.GetItemData(slot.itemId) is { } item
            && data.GetEfficacyGroup(item.efficacyGroupId) is { } group
            && data.GetItemEfficacyData(group.efficacyDataId1) is { } efficacy)
        {
            count = efficacy.efficacyValue;
        }
    }

    /// <param name="set">Of the master data.</param>
    /// <param name="group">The sale that it belongs to.</param>
    /// <param name="purchasedCount">How often the player has bought it already.</param>
    /// <param name="itemCountsInInventory">How many the player has of each of its items.</param>
    public BaseProduct(OpItemShopList set, OpItemShopGroupList group, int purchasedCount, int[] itemCountsInInventory)
    {
        shopItemType = ShopItemType.Item;
        (id, sortNum, price) = (set.id, set.sortNum, set.purchasePrice);
        (groupSortNum, title) = (group.sortNum, WorkText.Get(group.textId));
        (name, description) = (WorkText.Get(set.nameTextId), WorkText.Get(set.descriptionTextId));
        (saleType, purchaseLimitCount) = ((SaleType)set.saleType, set.purchaseLimitNum - purchasedCount);
        period = set.timeSale ? GetPeriod(set.saleEnd) : "";
        purchasedText = Texts.Get("GEM_SHOP_EXCHANGE_ITEM_SUCCESS", name);
        (int Id, int Count)[] slots =
            [(set.itemId1, set.itemNum1), (set.itemId2, set.itemNum2), (set.itemId3, set.itemNum3), (set.itemId4, set.itemNum4), (set.itemId5, set.itemNum5)];
        for (int i = 0; i < slots.Length; i++)
        {
            AddItemWork(slots[i].Id, slots[i].Count, itemCountsInInventory.ElementAtOrDefault(i));
        }

        count = m_ItemWorkList.Count == 1 ? m_ItemWorkList[0].bagCount : m_ItemWorkList.Count > 1 ? 1 : 0;
    }

    public ShopItemType shopItemType { get; }

    public int id { get; }

    public int sortNum { get; }

    public int groupSortNum { get; }

    /// <summary>In walk stones; of a pack in yen.</summary>
    public int price { get; }

    /// <summary>Walk stones of a pack, pieces of a single item, places for chests.</summary>
    public int count { get; }

    public string name { get; }

    public string description { get; }

    /// <summary>Of the sale that it belongs to.</summary>
    public string title { get; } = "";

    /// <summary>Until when it can be had; empty when it always can.</summary>
    public string period { get; } = "";

    /// <summary>Told when it is bought.</summary>
    public string purchasedText { get; }

    /// <summary>The store's name for a pack.</summary>
    public string productId { get; } = "";

    public SaleType saleType { get; }

    /// <summary>How often it can still be bought, if that is limited.</summary>
    public int purchaseLimitCount { get; }

    /// <summary>False when the month's purse is too empty for it.</summary>
    public bool allowedPurchase { get; } = true;

    public bool isSpecial => period.Length > 0;

    public bool isSoldOut => saleType != SaleType.None && purchaseLimitCount < 1;

    /// <summary>What a set holds. Their bag counts are the pieces in it.</summary>
    public IReadOnlyList<ItemWork> itemWorkList => m_ItemWorkList;

    /// <summary>Of these the player would have too many.</summary>
    public IReadOnlyList<int> overCountItemIds => m_OverCountItemIds;

    private void AddItemWork(int itemId, int count, int inventoryCount)
    {
        if (count == 0 || ItemFactory.CreateItemWork(itemId, count, false) is not { } item)
        {
            return;
        }

        m_ItemWorkList.Add(item);
        if (inventoryCount + count > item.limitCount)
        {
            m_OverCountItemIds.Add(itemId);
        }
    }

    /// <summary>In the player's own time.</summary>
    private static string GetPeriod(int saleEnd)
    {
        DateTime end = TimeManager.instance?.UnixTimeToDate(saleEnd) ?? default;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{end:yyyy}{Unit("YEAR")}{end:MM}{Unit("MONTH")}{end:dd}{Unit("DAY")}{end:HH}{Unit("HOUR")}:{end:mm}{Unit("MINUTE")}{Texts.Get("GEM_SHOP_SALES_PERIOD")}");

        static string Unit(string name) => Texts.Get("GEM_SHOP_SALES_PERIOD_UNIT_" + name);
    }
}
