using System;
using Fwk.Core;

namespace App.Purchase;

/// <summary>Sells the store's products. What isn't ready, or can't be, is answered as a failure at once.</summary>
public sealed class PurchaseManager : SingletonBehaviour<PurchaseManager>
{
    private bool m_IsInitialized;
    private BasePurchaseLogger? m_Logger;
    private PurchaseSystem? m_PurchaseSystem;

    public bool connecting { get; set; }

    /// <summary>The store has answered, whether it sells or not.</summary>
    public bool isInitialized => m_IsInitialized;

    public bool supportBilling => m_PurchaseSystem?.supportBilling ?? false;

    /// <param name="publicKey">Checks the signatures of purchases.</param>
    /// <param name="logger">Hears of every step; nobody does without one.</param>
    public void Initialize(string publicKey, BasePurchaseLogger? logger = null)
    {
        Release();
        m_Logger = logger ?? BasePurchaseLogger.Default;
        m_PurchaseSystem = new PurchaseSystem();
        m_PurchaseSystem.Initialize(publicKey, () => m_IsInitialized = true, m_Logger);
    }

    /// <summary>Nothing that is still asked is answered.</summary>
    public void Release()
    {
        m_IsInitialized = false;
        m_PurchaseSystem?.Release();
        m_PurchaseSystem = null;
    }

    /// <inheritdoc cref="IPurchaseEventListener.PurchaseProduct"/>
    public void PurchaseProduct(string productId, Action<string, ProductInfo>? onSuccess, Action<FailureReason, string>? onFailure)
    {
        m_Logger.LogFormat("Begin Purchase. productId:{0}", productId);
        Try(nameof(PurchaseProduct), onFailure, (system, onError) => system.PurchaseProduct(productId, onSuccess, onError));
    }

    /// <inheritdoc cref="IPurchaseEventListener.FinishTransaction"/>
    public void FinishTransaction(string productId, Action<ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure) =>
        Try(nameof(FinishTransaction), onFailure, (system, onError) => system.FinishTransaction(productId, onSucceeded, onError));

    public void UpdateTransactions(Action? onSuccess, Action<FailureReason, string>? onFailure) =>
        Try(nameof(UpdateTransactions), onFailure, (system, onError) => system.UpdateTransactions(onSuccess, onError));

    /// <summary>Never fails: none are as good as no answer.</summary>
    public void GetUnfinishedTransactions(string[] productIds, Action<UnfinishedTransaction[]>? onFinish) =>
        Try(nameof(GetUnfinishedTransactions), (_, _) => onFinish.Call([]), (system, _) => system.GetUnfinishedTransactions(productIds, onFinish));

    /// <inheritdoc cref="IPurchaseEventListener.DebugFinishTransactionsForcibly"/>
    public void DebugFinishTransactionsForcibly(string[] productIds, Action? onFinish) =>
        Try(nameof(DebugFinishTransactionsForcibly), (_, _) => onFinish.Call(), (system, _) => system.DebugFinishTransactionsForcibly(productIds, onFinish));

    protected override void OnQuit() => Release();

    /// <summary>Asks the store if it can be asked. Every failure is logged before the caller hears of it.</summary>
    private void Try(string actionName, Action<FailureReason, string>? onFailure, Action<PurchaseSystem, Action<FailureReason, string>> ask)
    {
        if (IsValid(out FailureReason reason, out string error))
        {
            ask(m_PurchaseSystem!, Fail);
        }
        else
        {
            Fail(reason, error);
        }

        void Fail(FailureReason reason, string error)
        {
            LogError(actionName, reason, error);
            onFailure.Call(reason, error);
        }
    }

    private bool IsValid(out FailureReason reason, out string error)
    {
        error = "";
        reason = !m_IsInitialized ? FailureReason.Uninitialized : supportBilling ? FailureReason.None : FailureReason.NoSupportedBilling;
        return reason == FailureReason.None;
    }

    private void LogError(string actionName, FailureReason reason, string error) =>
        m_Logger.LogErrorFormat("PurchaseError.Action:{0}, Reason:{1}, Message:{2}", actionName, reason, error);
}
