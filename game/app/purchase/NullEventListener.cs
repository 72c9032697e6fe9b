/*
 * Answers each store operation without a store: purchases, finishing and updates fail with
 * NoSupportedBilling, while the queries and the debug reset report an empty success. It keeps no
 * state besides its logger.
 */
using System;
using Fwk.Core;

namespace App.Purchase;

/// <summary>Stands for the store where there is none.</summary>
public sealed class NullEventListener : IPurchaseEventListener
{
    /// <summary>
    /// Set before the constructor's body runs, which already logs. The default logger overrides
    /// nothing, so the messages go nowhere.
    /// </summary>
    private readonly BasePurchaseLogger m_Logger = BasePurchaseLogger.Default;

    public NullEventListener() => m_Logger.LogFormat("[TestPurchase] Initialize");

    public bool supportBilling => false;

    /// <summary>
    /// There is nothing to wait for; that nothing can be bought is told by supportBilling.
    /// </summary>
    public bool isInitialized => true;

    public void Release() => m_Logger.LogFormat("[TestPurchase] Release");

    public void PurchaseProduct(string productId, Action<string, ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure) =>
        onFailure.Call(FailureReason.NoSupportedBilling, "");

    public void FinishTransaction(string productId, Action<ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure)
    {
        m_Logger.LogFormat("[TestPurchase] Consume Item");
        onFailure.Call(FailureReason.NoSupportedBilling, "");
    }

    /// <summary>
    /// This callback has no place for a reason, so no store looks the same as no open purchases.
    /// </summary>
    public void GetUnfinishedTransactions(string[] productIds, Action<UnfinishedTransaction[]>? onFinish) => onFinish.Call([]);

    public void UpdateTransactions(Action? onSuccess, Action<FailureReason, string>? onFailure) => onFailure.Call(FailureReason.NoSupportedBilling, "");

    /// <summary>
    /// Nothing is there to forget, so it reports done and a waiting caller can go on.
    /// </summary>
    public void DebugFinishTransactionsForcibly(string[] productIds, Action? onFinish) => onFinish.Call();
}
