namespace App.Sequence.TreasureBox;

/// <summary>Which chests are listed.</summary>
public static class SortFilter
{
    public enum Filter
    {
        /// <summary>Those in hand, whose time runs.</summary>
        Unlocked = 0,

        /// <summary>Those on ice.</summary>
        Locked = 1,
    }
}
