/*
 * Passes requests on to the listener that drives the store, and answers them at once when there is
 * no listener. Initialize replaces an earlier listener and Release drops it; that reference is the
 * only state. A request is passed on even before the store has told whether it sells, so
 * PurchaseManager checks that first.
 */
using System;
using Fwk.Core;

namespace App.Purchase;

/// <summary>Holds the store behind the game, and answers in its place when there is none.</summary>
public sealed class PurchaseSystem
{
    private IPurchaseEventListener? m_EventListner;

    public bool supportBilling => m_EventListner?.supportBilling ?? false;

    public bool isInitialized => m_EventListner?.isInitialized ?? false;

    /// <param name="publicKey">Checks the signatures of purchases.</param>
    /// <param name="onFinish">Runs when the store has answered, whether it sells or not.</param>
    /// <param name="logger">Hears of every step.</param>
    public void Initialize(string publicKey, Action? onFinish, BasePurchaseLogger? logger)
    {
        // Ends an earlier listener, so that it stops hearing the store before the new one
        // subscribes.
        Release();
        PurchaseStoreEventListener store = new();
        // Set before the store is asked: onFinish may run within Initialize, and supportBilling
        // must then read the new listener.
        m_EventListner = store;
        store.Initialize(publicKey, onFinish, logger);
    }

    public void Release()
    {
        // Released before the reference goes, as the listener has to unsubscribe itself from the
        // store. A second call does nothing.
        m_EventListner?.Release();
        m_EventListner = null;
    }

    public void PurchaseProduct(string productID, Action<string, ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        if (m_EventListner is { } store)
        {
            store.PurchaseProduct(productID, onSucceeded, onFailure);
        }
        else
        {
            onFailure.Call(FailureReason.Uninitialized, "");
        }
    }

    public void FinishTransaction(string productId, Action<ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        if (m_EventListner is { } store)
        {
            store.FinishTransaction(productId, onSucceeded, onFailure);
        }
        else
        {
            onFailure.Call(FailureReason.Uninitialized, "");
        }
    }

    public void GetUnfinishedTransactions(string[] productIds, Action<UnfinishedTransaction[]>? onFinish)
    {
        if (m_EventListner is { } store)
        {
            store.GetUnfinishedTransactions(productIds, onFinish);
        }
        else
        {
            // Having no store counts as having no open purchases. The answer must still come, as
            // Restore waits until it has one.
            onFinish.Call([]);
        }
    }

    public void UpdateTransactions(Action? onSuccess, Action<FailureReason, string>? onFailure)
    {
        if (m_EventListner is { } store)
        {
            store.UpdateTransactions(onSuccess, onFailure);
        }
        else
        {
            // The reason names the step here, where a purchase without a store gets Uninitialized.
            onFailure.Call(FailureReason.UpdateTransactions, "");
        }
    }

    public void DebugFinishTransactionsForcibly(string[] productIds, Action? onFinish)
    {
        if (m_EventListner is { } store)
        {
            store.DebugFinishTransactionsForcibly(productIds, onFinish);
        }
        else
        {
            onFinish.Call();
        }
    }
}
