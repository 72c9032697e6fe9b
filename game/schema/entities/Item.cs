namespace App.Network.Entity.Item;

/// <summary>How many pieces of an item the player holds, and where.</summary>
public class Item
{
    public int id;
    public int bagCount;
    public int pocketCount;
    public int equipmentCount;
    public bool isNew;
}

/// <summary>Sells pieces of an item.</summary>
public class ItemSelling
{
    public int id;
    public int count;
}

/// <summary>An item out of a treasure box.</summary>
public class TreasureBoxItem
{
    public int id;
    public int count;
    public bool isNew;
    public bool presentBox;
    public int destroyedCount;
}

/// <summary>An item out of a block's box.</summary>
public class CriterionBoxItem : TreasureBoxItem;
