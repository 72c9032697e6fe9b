namespace Engine;

public enum GroupDirection
{
    Horizontal,
    Vertical,

    /// <summary>Cells of one size, row by row from the upper left, as many to a row as have room.</summary>
    Grid,
}
