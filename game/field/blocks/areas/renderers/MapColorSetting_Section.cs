using Engine;

namespace App.Field.Maps;

/// <summary>The colours of sections, and what of its pattern their edge shows.</summary>
public sealed class MapColorSetting_Section : MapColorSetting
{
    /// <summary>Across the edge, from the section outwards.</summary>
    [Authored] private float m_uFrom;
    [Authored] private float m_uTo = 1;

    /// <summary>How often the pattern comes again in one unit along the edge.</summary>
    [Authored] private float m_vRepeat = 1;

    public float uFrom => m_uFrom;

    public float uTo => m_uTo;

    public float vRepeat => m_vRepeat;
}
