namespace App.Field;

/// <summary>How a block looks while blocks are opened from afar.</summary>
public enum RemoteViewType
{
    None,
    Normal,

    /// <summary>Out of reach.</summary>
    Monochrome,
}
