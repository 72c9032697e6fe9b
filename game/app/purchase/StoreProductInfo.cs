namespace App.Purchase;

/// <summary>A product as the store describes it.</summary>
public sealed record StoreProductInfo(string id, int price, string title, string description);
