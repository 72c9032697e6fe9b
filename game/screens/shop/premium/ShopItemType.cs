namespace App.Sequence.PurchaseShop;

/// <summary>What the market sells; each kind has a page of its own. None is the market itself.</summary>
public enum ShopItemType
{
    None = 0,

    /// <summary>Sets of items, for walk stones.</summary>
    Item = 1,

    /// <summary>Packs of walk stones, for money.</summary>
    WalkStone = 2,

    /// <summary>Places for chests, for walk stones.</summary>
    TreasureBoxSlot = 3,
}
