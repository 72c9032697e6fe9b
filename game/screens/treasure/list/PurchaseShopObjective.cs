namespace App.Sequence.TreasureBox;

/// <summary>What the player lacks.</summary>
public enum PurchaseShopObjective
{
    TreasureBoxSlot = 0,
    WalkStone = 1,
}
