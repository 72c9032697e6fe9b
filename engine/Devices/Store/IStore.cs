using System;

namespace Engine;

/// <summary>A phone's store, which sells for money. It answers each call by one of its events, on a later frame.</summary>
public interface IStore
{
    event Action BillingSupported;

    /// <summary>Has the store's words, as all failures do.</summary>
    event Action<string> BillingNotSupported;

    /// <summary>Brings what was bought and isn't consumed, and how the store describes the products that were asked for.</summary>
    event Action<StorePurchase[], StoreProduct[]> QuerySucceeded;

    event Action<string> QueryFailed;

    /// <summary>It is paid. Brings the store's own record of that and its signature, for whoever checks them before anything else happens.</summary>
    event Action<string, string> PurchaseAwaitsVerification;

    /// <summary>The buyer has left the till; the purchase's state says how.</summary>
    event Action<StorePurchase> PurchaseSucceeded;

    /// <summary>Brings the store's number for the reason too; -1005 is a change of mind.</summary>
    event Action<string, int> PurchaseFailed;

    event Action<StorePurchase> ConsumeSucceeded;

    event Action<string> ConsumeFailed;

    /// <param name="publicKey">The game's.</param>
    void Initialize(string publicKey);

    /// <summary>Nothing is answered any more.</summary>
    void Unbind();

    void QueryInventory(string[] productIds);

    void PurchaseProduct(string productId);

    /// <summary>The product was handed out, and can be bought again.</summary>
    void ConsumeProduct(string productId);

    /// <summary>The same for several, each with an answer of its own.</summary>
    void ConsumeProducts(string[] productIds);

    /// <summary>Whether the store writes down what it is asked for.</summary>
    void EnableLogging(bool value);
}
