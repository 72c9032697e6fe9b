/*
 * Lists the item sets on sale and sells them for walk stones. Buy counts the purchase through
 * Limits, puts each filled slot into the bag and pays last. It undoes nothing itself when it
 * refuses midway, so its caller has to discard the player's changes then.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Sets of items for walk stones; some can be bought only so often, for ever, a week or a month.</summary>
public static class ItemSets
{
    public static Wire.BillingItemShop.Product[] List(Turn turn) =>
    [
        .. turn.Tables.ItemSets.Where(set => IsOnSale(turn, set)).Select(set => new Wire.BillingItemShop.Product
        {
            id = set.Id,
            purchaseCount = Limits.Count(turn, set.Id, set.SaleType),
            playerItemCounts = [.. Slots(set).Select(slot => slot.Item == 0 ? 0 : Bag.Count(turn, slot.Item))],
        }),
    ];

    /// <summary>All of it or nothing.</summary>
    public static Wire.WalkStone.WalkStone Buy(Turn turn, int id)
    {
        opItemShopListRecord set = turn.Tables.ItemSets.FirstOrDefault(set => set.Id == id) ?? throw new Refusal(Code.BadRequest);
        // The sale is checked first because TryAdd already counts the purchase when it succeeds.
        if (!IsOnSale(turn, set) || !Limits.TryAdd(turn, set.Id, set.SaleType, set.PurchaseLimitNum))
        {
            throw new Refusal(Code.NotOnSale);
        }

        foreach ((int item, int count) in Slots(set).Where(slot => slot.Item != 0))
        {
            // An item without room still passes if it has a ChestKey effect. The check sits inside
            // the loop so that it sees what earlier slots have added.
            if (!Bag.HasRoom(turn, item) && Effects.Find(turn, item, EffectKind.ChestKey) is null)
            {
                throw new Refusal(Code.NoRoomInBag);
            }

            if (Bag.Add(turn, item, count).Destroyed > 0)
            {
                throw new Refusal(Code.NoRoomForItem);
            }
        }

        Wallet.PayStones(turn, set.PurchasePrice);
        return Wallet.Stones(turn);
    }

    /// <summary>
    /// The start belongs to the sale, the end doesn't: from 100 to 200 it sells at 100 and at 199,
    /// not at 200. An end of 0 means no end.
    /// </summary>
    private static bool IsOnSale(Turn turn, opItemShopListRecord set) => set.SaleStart <= turn.Now && (set.SaleEnd == 0 || turn.Now < set.SaleEnd);

    private static IEnumerable<(int Item, int Count)> Slots(opItemShopListRecord set) =>
        [(set.ItemId1, set.ItemNum1), (set.ItemId2, set.ItemNum2), (set.ItemId3, set.ItemNum3), (set.ItemId4, set.ItemNum4), (set.ItemId5, set.ItemNum5)];
}
