namespace App.Network.Entity.InventoryExpansionProduct;

/// <summary>Buys more room in the bag.</summary>
public class Product
{
    public int id;
    public bool isAlternate;
}

/// <summary>The bag after its expansion.</summary>
public class PlayerUpdates
{
    public int maxInventoryCount;
}

/// <summary>Answer to the expansion of the bag, with the one of two payments that was made.</summary>
public class ExpandInventoryResult
{
    public Alternate.ConsumeAlternateItemResult? alternateItem;
    public Alternate.ConsumeWalkStoneResult? walkStone;
    public PlayerUpdates? playerUpdates;
}
