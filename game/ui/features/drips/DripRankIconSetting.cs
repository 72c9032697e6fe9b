using System;
using Engine;

namespace App.UI;

/// <summary>The colours of the chances of a drip, from the rarest product on.</summary>
public sealed class DripRankIconSetting : DataAsset
{
    [Authored] private Color[] m_Colors = [];

    public int count => m_Colors.Length;

    /// <summary>What lies beyond the table looks like its nearest end.</summary>
    public Color GetRankColor(int rarity) => m_Colors[Math.Clamp(rarity, 0, m_Colors.Length - 1)];
}
