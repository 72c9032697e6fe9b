namespace Engine;

/// <summary>What a store keeps of a purchase.</summary>
/// <param name="ProductId">What was bought.</param>
/// <param name="OrderId">The store's number for it.</param>
/// <param name="Token">Proves to the game's server that it is paid. Nobody else may see it.</param>
/// <param name="State">How far it has come.</param>
public sealed record StorePurchase(string ProductId, string OrderId, string Token, PurchaseState State);

/// <summary>The numbers are the store's.</summary>
public enum PurchaseState
{
    Purchased = 0,
    Cancelled = 1,
    Refunded = 2,

    /// <summary>The payment still has to be confirmed.</summary>
    Pending = 3,
}
