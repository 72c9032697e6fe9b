namespace App.Purchase;

/// <summary>Why the store could not do what it was asked.</summary>
public enum FailureReason
{
    None = 0,
    Uninitialized = 1,
    Cancel = 2,
    PurchaseProduct = 3,

    /// <summary>The payment is confirmed later; the purchase comes with a later start.</summary>
    DefferdPurchase = 4,
    NoSupportedBilling = 5,
    RequestProductData = 6,
    FinishTransaction = 7,
    Refunded = 8,
    UpdateTransactions = 9,
    UnknownError = 10,
}
