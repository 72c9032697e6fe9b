namespace Engine;

public enum GroupKind
{
    Horizontal,
    Vertical,

    /// <summary>Cells of one size, row by row from the upper left, as many to a row as have room.</summary>
    Grid,
}
