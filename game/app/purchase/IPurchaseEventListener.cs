using System;

namespace App.Purchase;

/// <summary>A store behind the game. Each operation answers by one of its callbacks.</summary>
public interface IPurchaseEventListener
{
    bool supportBilling { get; }

    bool isInitialized { get; }

    void Release();

    /// <param name="productId">The store's name for the product.</param>
    /// <param name="onSucceeded">Takes the receipt's token and what was bought.</param>
    /// <param name="onFailure">Takes the reason and the store's words, if it has any.</param>
    void PurchaseProduct(string productId, Action<string, ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure);

    /// <summary>The product was handed out: the store forgets the purchase.</summary>
    void FinishTransaction(string productId, Action<ProductInfo>? onSucceeded, Action<FailureReason, string>? onFailure);

    void GetUnfinishedTransactions(string[] productIds, Action<UnfinishedTransaction[]>? onFinish);

    void UpdateTransactions(Action? onSuccess, Action<FailureReason, string>? onFailure);

    /// <summary>For development: the store forgets all purchases of these products.</summary>
    void DebugFinishTransactionsForcibly(string[] productIds, Action? onFinish);
}
