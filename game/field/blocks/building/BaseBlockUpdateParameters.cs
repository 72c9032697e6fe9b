using Engine;

namespace App.Field.Maps;

/// <summary>What a block tells its renderers in a frame.</summary>
public class BaseBlockUpdateParameters
{
    public Color groundColor { get; set; }

    public Color edgeColor { get; set; }
}
