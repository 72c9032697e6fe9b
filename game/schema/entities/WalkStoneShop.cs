namespace App.Network.Entity.WalkStoneShop;

/// <summary>A pack of walk stones.</summary>
public class Product
{
    public int id;
    public string productId = string.Empty;
    public string voucherId = string.Empty;
    public string osType = string.Empty;
    public int shopGroupId;
    public short sortNum;
    public int descriptionTextId;
    public short saleType;
    public short purchaseLimitNum;
    public bool timeSale;
    public int saleStart;
    public int saleEnd;
    public string nameText = string.Empty;
    public string walkStoneNum = string.Empty;
    public string freeWalkStoneNum = string.Empty;
    public int purchasePrice;
    public int? purchaseCount;
    public bool isMonthlyUpperLimitExceeded;
}

/// <summary>Hands in the store's proof of a purchase; of the two proofs only the store's own is filled.</summary>
public class PurchaseProduct
{
    public int id;
    public string? appleReceipt;
    public string? purchaseToken;
    public int age;
}
