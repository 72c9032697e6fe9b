using Engine;

namespace App.Field.Maps;

/// <summary>The colours of sections, and what of its pattern their edge shows.</summary>
public sealed class MapColorSetting_Section : MapColorSetting
{
    /// <summary>Across the edge, from the section outwards.</summary>
    [Authored] private float m_uFrom;
    [Authored] private float m_uTo = 1;

    /// <summary>How many dashes there are in one unit along the edge; for 0 the line is unbroken.</summary>
    [Authored] private float m_vRepeat;

    public float uFrom => m_uFrom;

    public float uTo => m_uTo;

    public float vRepeat => m_vRepeat;
}
