namespace App.Field.Maps;

/// <summary>What a land tells its pieces in a frame.</summary>
public class AreaBlockUpdateParameters : BaseBlockUpdateParameters
{
    public MapColorSetting mapColorSetting { get; init; } = null!;

    /// <summary>Lands have labels.</summary>
    public bool displayPaintPercent { get; set; } = true;
}
