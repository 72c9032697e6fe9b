/*
 * Raises the player's BagSize as far as the limit among the constants. Buy uses the first product
 * row, reads the gain from the LargerBag effect of its item and pays through Substitutes. Extend
 * does the raising, also for ItemUse.
 */
using System;
using MasterData;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>A larger bag, for its item if there is one, else for walk stones, whatever the request says.</summary>
public static class BagSizes
{
    public static Wire.InventoryExpansionProduct.ExpandInventoryResult Buy(Turn turn)
    {
        opInventoryExpansionProductRecord product = turn.Tables.BagSizes[0];
        // Comes before the payment, so that a bag at its limit is refused before anything is paid.
        Extend(turn, Effects.Find(turn, product.ItemId, EffectKind.LargerBag)!.Value.Value);
        (Wire.Alternate.ConsumeAlternateItemResult? item, Wire.Alternate.ConsumeWalkStoneResult? stones) =
            Substitutes.Pay(turn, product.ItemId, product.ItemNum, product.PurchasePrice, Bag.Free(turn, product.ItemId) >= product.ItemNum);
        return new Wire.InventoryExpansionProduct.ExpandInventoryResult
        {
            alternateItem = item,
            walkStone = stones,
            playerUpdates = new Wire.InventoryExpansionProduct.PlayerUpdates { maxInventoryCount = turn.Player.BagSize },
        };
    }

    public static void Extend(Turn turn, int more)
    {
        // If the limit were 100, a bag of 95 with 10 more would end at 100.
        int most = turn.Numbers["limit", "bag"];
        turn.Player.BagSize = turn.Player.BagSize < most ? Math.Min(turn.Player.BagSize + more, most) : throw new Refusal(Code.BagAtItsLargest);
    }
}
