namespace App.Purchase;

/// <summary>A product as a shop shows it.</summary>
public sealed record PurchaseItemWork(int uniqId, string storeId, string name, string description, string price, int type)
{
    public string ToText() => $"unicqId:{uniqId}/storeId:{storeId}/name:{name}/description:{description}/price:{price}/type:{type}";
}
