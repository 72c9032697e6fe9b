/*
 * Keeps the counts the market shows and fetches what is on sale. Setup starts the first counting
 * and sets ready once it is done; a successful purchase counts again before its caller hears of
 * it. Products come through a callback, from the server for packs and sets and from the local
 * master data for chest slots. The walk stones and the bag's limit are read from GameWork at each
 * access.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.General;
using App.Network.Service.My;
using App.Work;
using Engine;

namespace App.Sequence.PurchaseShop;

/// <summary>What the market has, and what the player can pay with.</summary>
public sealed partial class Model : Component
{
    /// <summary>
    /// Each Connect needs its Disconnect when the reply comes, whether it succeeded or failed.
    /// </summary>
    private readonly ConnectNotifier m_ConnectNotifier = new();

    /// <summary>Runs from the beginning of a request or purchase to its end.</summary>
    public ConnectNotifier connectNotifier => m_ConnectNotifier;

    /// <summary>
    /// Turns true after the first counting; later countings leave it so.
    /// </summary>
    public bool ready { get; private set; }

    public Objective objective { get; private set; }

    /// <summary>Kinds of things in the bag.</summary>
    public int currentInventoryCount { get; private set; }

    public int maxInventoryCount => GameWork.instance?.maxInventoryCount ?? 0;

    /// <summary>Places that hold a chest.</summary>
    public int currentTreasureBoxSlotCount { get; private set; }

    public int unlockedTreasureBoxSlotCount { get; private set; }

    public long walkStone => GameWork.instance?.walkStone ?? 0;

    /// <summary>The buyer's, as long as the game runs.</summary>
    public int age { get => UserData.instance.age; set => UserData.instance.age = value; }

    public void Setup(Objective objective)
    {
        this.objective = objective;
        UpdateCounts(() => ready = true);
    }

    /// <summary>Gives what is on sale now, in its order.</summary>
    public void GetProducts(ShopItemType type, Action<BaseProduct[]> onFinish)
    {
        // None matches no case, so onFinish isn't called for it.
        switch (type)
        {
            case ShopItemType.WalkStone:
                m_ConnectNotifier.Connect();
                // Packs go by group first, then by sortNum within it: group 1 with sortNum 9 comes
                // before group 2 with sortNum 1. Sets below go by sortNum first, which would turn
                // these two round.
                new MyWalkStonesShop().Get(age, packs => Finish(packs
                    .Select(static pack => new BaseProduct(pack))
                    .OrderBy(static product => product.groupSortNum)
                    .ThenBy(static product => product.sortNum)));
                break;
            case ShopItemType.Item:
                m_ConnectNotifier.Connect();
                // CreateSet gives null for a set unknown to the master data, and OfType drops it,
                // so there may be fewer products than the server sent.
                new MyBillingItemsShop().Get(sets => Finish(sets
                    .Select(CreateSet)
                    .OfType<BaseProduct>()
                    .OrderBy(static product => product.sortNum)
                    .ThenBy(static product => product.groupSortNum)));
                break;
            case ShopItemType.TreasureBoxSlot:
                // Needs no request, so onFinish runs before GetProducts returns. Without a
                // database it gets an empty array.
                IEnumerable<OpTreasureSlotShopList> slots = Database.instance?.opTreasureSlotShopListDictionary?.Values ?? Enumerable.Empty<OpTreasureSlotShopList>();
                onFinish([.. slots.OrderBy(static slot => slot.sortNum).Select(static slot => new BaseProduct(slot))]);
                break;
        }

        void Finish(IEnumerable<BaseProduct> products)
        {
            // Disconnects before the callback, as that may begin something new: BuyWalkStone
            // connects again inside it. The query is lazy, so the products are made only when the
            // array is filled on the next line.
            m_ConnectNotifier.Disconnect();
            onFinish([.. products]);
        }
    }

    /// <summary>Nothing for a set that the master data don't know.</summary>
    private static BaseProduct? CreateSet(Network.Entity.BillingItemShop.Product product) =>
        Database.instance is { } data && data.GetOpItemShopList(product.id) is { } set && data.GetOpItemShopGroupList(set.shopGroupId) is { } group
            ? new BaseProduct(set, group, product.purchaseCount ?? 0, product.playerItemCounts) : null;

    /// <summary>
    /// Makes two requests, the second from the reply to the first, and calls onFinish only after
    /// both. Of the replies only the totals are kept. Between the two, the bag's count is already
    /// new while the chest counts are still the former ones.
    /// </summary>
    private void UpdateCounts(Action onFinish) => new MyInventory().GetPaging(
        MyInventory.Filter.All,
        (_, inventoryCount) =>
        {
            currentInventoryCount = inventoryCount;
            new MyTreasureBoxSlots().GetPaging(
                MyTreasureBoxSlots.Filter.Unlocked,
                MyTreasureBoxSlots.Sort.SlotCreatedAsc,
                (_, info, slotCount) =>
                {
                    (currentTreasureBoxSlotCount, unlockedTreasureBoxSlotCount) = (info?.treasureBoxesCount ?? 0, slotCount);
                    onFinish();
                },
                1,
                0);
        },
        1,
        0);
}
