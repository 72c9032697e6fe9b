namespace App.Network.Entity.TreasureSlotShop;

/// <summary>Buys a slot for treasure boxes.</summary>
public class Product
{
    public int id;
    public bool isAlternate;
}

/// <summary>Answer to the purchase, with the one of two payments that was made.</summary>
public class ExpandTreasureSlotResult
{
    public Alternate.ConsumeAlternateItemResult? alternateItem;
    public Alternate.ConsumeWalkStoneResult? walkStone;
}
