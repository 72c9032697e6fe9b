namespace App.Network.Entity.ItemDrip;

/// <summary>What the player has gathered for an item drip.</summary>
public class ItemDrip
{
    public int id;
    public int count;
    public bool isNew;
}

/// <summary>Answer to an item drip: the product, and what it cost.</summary>
public class ItemDripResult
{
    public int id;
    public int count;
    public int usedItemCount;
    public int remainingItemCount;
    public int usedGold;
    public int remainingGold;
    public bool presentBox;
    public bool isNew;
    public int destroyedCount;
}
