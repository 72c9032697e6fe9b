namespace App.Sequence.PresentBox;

/// <summary>Which presents come first.</summary>
public enum Sort
{
    New = 0,
    Walkstone = 1,
    TreasureBoxKey = 2,
    Item = 3,
}
