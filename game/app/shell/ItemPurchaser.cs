using System;
using App.Data;
using App.Network.Entity.InventoryExpansionProduct;
using App.Network.Service.My;
using App.Work;
using Fwk.Core;

namespace App.General;

/// <summary>Makes more room in the player's bag. The server decides what pays for it: the item for it first, then walk stones.</summary>
public static class ItemPurchaser
{
    /// <param name="onSuccess">Takes how much the bag holds now; it is for the caller to show.</param>
    /// <param name="onFailure">The player has no such item, or the bag can't grow.</param>
    public static void ExpansionItemBoxUsingItem(Action<int>? onSuccess, Action? onFailure)
    {
        if (GameWork.instance?.expansionItemBoxItemWork is { count: > 0 })
        {
            PostExpand(onSuccess, onFailure);
        }
        else
        {
            onFailure.Call();
        }
    }

    /// <param name="onSuccess">Takes how much the bag holds now.</param>
    /// <param name="onFailure">The bag can't grow.</param>
    public static void ExpansionItemBoxUsingWalkStone(Action<int>? onSuccess, Action? onFailure) => PostExpand(
        maxInventoryCount =>
        {
            GameWork.instance!.maxInventoryCount = maxInventoryCount;
            onSuccess.Call(maxInventoryCount);
        },
        onFailure);

    private static void PostExpand(Action<int>? onSuccess, Action? onFailure)
    {
        if (Database.instance?.GetProductItemBoxExpansion() is not { } product)
        {
            onFailure.Call();
            return;
        }

        new MyInventory().ExpandPost(
            new Product { id = product.id },
            answer =>
            {
                ReflectPayment(answer);
                onSuccess.Call(answer.playerUpdates!.maxInventoryCount);
            },
            onFailure);
    }

    private static void ReflectPayment(ExpandInventoryResult answer)
    {
        if (answer.alternateItem is { } used)
        {
            GameWork.instance?.expansionItemBoxItemWork?.SetBag(used.remainingCount);
        }

        if (answer.walkStone?.remainingWalkStone is { } remaining)
        {
            GameWork.instance?.ReflectWalkStone(remaining);
        }
    }
}
