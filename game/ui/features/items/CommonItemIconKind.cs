namespace App.UI;

/// <summary>Rewards that are no items.</summary>
public enum CommonItemIconKind
{
    None,
    Exp,
    Gold,
    Vmp,
    TreasureBoxKey,
    WalkStone,
}
