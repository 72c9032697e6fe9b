namespace App.Sequence.PurchaseShop;

/// <summary>What the player comes for; other screens tell it as "objective".</summary>
public enum Objective
{
    None = 0,
    WalkStone = 1,
    TreasureBoxSlot = 2,
}
