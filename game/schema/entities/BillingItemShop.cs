namespace App.Network.Entity.BillingItemShop;

/// <summary>A set of items for walk stones, and how many of each the player owns.</summary>
public class Product
{
    public int id;
    public int? purchaseCount;
    public int[] playerItemCounts = [];
}

/// <summary>Buys a set.</summary>
public class PurchaseProduct
{
    public int id;
}
