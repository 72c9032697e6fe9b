namespace App.Purchase;

/// <summary>What was bought, and under which number.</summary>
public sealed record ProductInfo(string productId, string orderId);
