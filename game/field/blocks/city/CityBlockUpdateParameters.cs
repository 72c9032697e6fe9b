using Engine;

namespace App.Field.Maps;

/// <summary>What all city blocks share in a frame.</summary>
public sealed class CityBlockUpdateParameters
{
    /// <summary>In seconds.</summary>
    public float deltaTime { get; set; }

    /// <summary>How strongly chosen blocks shine now, from 0 to 1.</summary>
    public float blinkParameter { get; set; }

    /// <summary>Blocks are opened from afar.</summary>
    public bool remoteMode { get; set; }

    /// <summary>The edge of a block that can be opened now.</summary>
    public Color visitedColor { get; set; }
}
