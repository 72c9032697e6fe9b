namespace App.Sequence.PurchaseShop;

/// <summary>For how long it counts how often something was bought.</summary>
public enum SaleType
{
    None = 0,
    LimitCount = 100,
    LimitCountInWeek = 200,
    LimitCountInMonth = 300,
}
