using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Network;
using App.Network.Entity.WalkStone;
using App.Network.Entity.WalkStoneShop;
using App.Network.Service.My;
using App.Purchase;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>
/// Buys walk stones: the store is paid, the server hands them out for the receipt, then the store forgets the purchase. What breaks off is taken up
/// by the next start.
/// </summary>
public static partial class PurchaseUtilities
{
    /// <summary>Goes with the receipts of purchases that were broken off.</summary>
    public const int MASTER_AGE = 30;

    /// <param name="productName">What the player sees.</param>
    /// <param name="price">In yen.</param>
    /// <param name="productId">The store's name for the pack.</param>
    /// <param name="opWalkStoneShopListId">The pack's row.</param>
    /// <param name="age">The buyer's.</param>
    /// <param name="onSuccess">Takes the player's walk stones.</param>
    /// <param name="onFailure">Nothing was bought. When only the server failed, neither runs: a dialog leads to the title, and the next start tries again.</param>
    public static void PurchaseWalkStone(
        string productName, int price, string productId, int opWalkStoneShopListId, int age, Action<WalkStone>? onSuccess, Action<FailureReason, string>? onFailure)
    {
        Action reflect = Rest();
        PurchaseManager.instance!.PurchaseProduct(
            productId,
            (receiptToken, info) =>
            {
                TrackingManager.instance.TrackPurchaseEvent(info.orderId, info.productId, productName, price);
                PostPurchaseWalkStone(
                    opWalkStoneShopListId,
                    age,
                    receiptToken,
                    walkStone =>
                    {
                        FinishTransaction(productId, _ => Succeed(), _ => Succeed());

                        void Succeed()
                        {
                            reflect();
                            onSuccess.Call(walkStone);
                        }
                    },
                    () =>
                    {
                        reflect();
                        NetworkWindow.Entry(null, NetworkWindow.Type.PurchaseWalkStone, null);
                    });
            },
            (reason, error) =>
            {
                reflect();
                onFailure.Call(reason, error);
            });
    }

    /// <summary>Hands in every purchase that was paid for and not received, one after the other.</summary>
    /// <param name="host">Runs it.</param>
    /// <param name="onFinish">Takes what became of them.</param>
    public static void RestoreTransactions(Component? host, Action<RestoreResult>? onFinish)
    {
        Action reflect = Rest();
        if (host.IsNull())
        {
            Finish(new RestoreResult());
        }
        else
        {
            host.StartRoutine(Restore(Finish));
        }

        void Finish(RestoreResult result)
        {
            reflect();
            onFinish.Call(result);
        }
    }

    private static IEnumerator Restore(Action<RestoreResult> onFinish)
    {
        OpWalkStoneShopList[] packs = GetPacks();
        UnfinishedTransaction[]? transactions = null;
        PurchaseManager.instance!.GetUnfinishedTransactions([.. packs.Select(pack => pack.productId)], answer => transactions = answer);
        yield return Wait.Until(() => transactions is not null);
        if (transactions!.Length == 0)
        {
            onFinish(new RestoreResult());
            yield break;
        }

        List<string> finished = [];
        List<RestoreResult.Failure> failures = [];
        foreach (UnfinishedTransaction transaction in transactions)
        {
            if (packs.FirstOrDefault(pack => pack.productId == transaction.productId) is not { } pack)
            {
                continue;
            }

            bool isAnswered = false;
            RestoreTransaction(pack, transaction, failure =>
            {
                isAnswered = true;
                if (failure is null)
                {
                    finished.Add(transaction.productId);
                }
                else
                {
                    failures.Add(failure);
                }
            });
            yield return Wait.Until(() => isAnswered);
        }

        bool? isUpdated = null;
        PurchaseManager.instance!.UpdateTransactions(() => isUpdated = true, (_, _) => isUpdated = false);
        yield return Wait.Until(() => isUpdated is not null);
        onFinish(new RestoreResult([.. finished], [.. failures], isUpdated == true));
    }

    private static OpWalkStoneShopList[] GetPacks() => [.. Database.instance?.opWalkStoneShopListDictionary?.Values ?? (IEnumerable<OpWalkStoneShopList>)[]];

    private static void RestoreTransaction(
        OpWalkStoneShopList opWalkstoneListItem, UnfinishedTransaction unfinishedTransaction, Action<RestoreResult.Failure?> onFinish)
    {
        string productId = unfinishedTransaction.productId;
        PostPurchaseWalkStone(
            opWalkstoneListItem.id,
            MASTER_AGE,
            unfinishedTransaction.receiptToken,
            _ => FinishTransaction(productId, _ => onFinish(null), onFinish),
            () => onFinish(new RestoreResult.Failure(productId, FailureReason.UnknownError, "")));
    }

    private static void PostPurchaseWalkStone(int opWalkStoneShopListId, int age, string receiptToken, Action<WalkStone> onSuccess, Action onFailure) =>
        new MyWalkStonesShop().Post(new PurchaseProduct { id = opWalkStoneShopListId, age = age, purchaseToken = receiptToken }, onSuccess, onFailure);

    private static void FinishTransaction(string productId, Action<ProductInfo> onSuccess, Action<RestoreResult.Failure> onFailure) =>
        PurchaseManager.instance!.FinishTransaction(productId, onSuccess, (reason, error) => onFailure(new RestoreResult.Failure(productId, reason, error)));

    /// <summary>Lets rest what must not run beside the store, until the answer is called.</summary>
    private static Action Rest()
    {
        ApplicationConfig config = ApplicationConfig.Record();
        ApplicationConfig.SetConfigForPurchase();
        return () => ApplicationConfig.Reflect(config);
    }
}
