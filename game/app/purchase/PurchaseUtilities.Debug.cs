using System;
using System.Linq;
using App.Network.Entity.Debug;
using App.Network.Entity.WalkStone;
using App.Network.Service.Debug;
using App.Purchase;
using App.Work;
using Fwk.Core;

namespace App.General;

// For development: purchases that nobody else can make.
public static partial class PurchaseUtilities
{
    /// <summary>Lets the server give away walk stones.</summary>
    public static void DebugPurchaseFreeStone(int num, Action<WalkStone>? onFinish) =>
        new DebugAddFreeWalkStone().Post(new FreeWalkStone { playerId = GameWork.instance!.playerWork!.uniqId, freeWalkStoneCount = num }, onFinish);

    /// <summary>The player gets his walk stones, but the store doesn't hear of it: the next start has something to restore.</summary>
    public static void DebugIncompletePurchaseWalkStone(string productId, int opWalkStoneShopListId, Action<WalkStone>? onSuccess, Action? onFailure)
    {
        Action reflect = Rest();
        PurchaseManager.instance!.PurchaseProduct(
            productId,
            (receiptToken, _) => PostPurchaseWalkStone(opWalkStoneShopListId, UserData.instance.age, receiptToken, Succeed, Fail),
            (_, _) => Fail());

        void Succeed(WalkStone walkStone)
        {
            reflect();
            onSuccess.Call(walkStone);
        }

        void Fail()
        {
            reflect();
            onFailure.Call();
        }
    }

    /// <summary>The store forgets all purchases, received or not.</summary>
    public static void DebugForceFinishTransactions(Action? onFinish)
    {
        Action reflect = Rest();
        if (PurchaseManager.instance is { } manager)
        {
            manager.DebugFinishTransactionsForcibly([.. GetPacks().Select(pack => pack.productId)], Finish);
        }
        else
        {
            Finish();
        }

        void Finish()
        {
            reflect();
            onFinish.Call();
        }
    }
}
