namespace App.Purchase;

/// <summary>A purchase that is paid for and wasn't handed out yet.</summary>
/// <param name="receiptToken">Proves it to the server.</param>
/// <param name="productId">The store's name for the product.</param>
public sealed record UnfinishedTransaction(string receiptToken, string productId);
