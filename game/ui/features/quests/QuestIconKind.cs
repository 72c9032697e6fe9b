namespace App.UI;

/// <summary>The kind of a quest's reward.</summary>
public enum QuestIconKind
{
    None = 0,
    Exp = 1,
    Gold = 2,
    Vmp = 3,
    TreasureBoxKey = 4,
    WalkStone = 5,
    Item = 6,
}
