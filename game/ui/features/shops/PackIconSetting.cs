using System;
using Engine;

namespace App.UI;

/// <summary>The pictures of packs of walk stones, from a handful to a treasure.</summary>
public sealed class PackIconSetting : DataAsset
{
    [Authored] private Sprite[] m_Sprites = [];

    /// <summary>With how many stones each of them begins.</summary>
    [Authored] private int[] m_Counts = [];

    public Sprite GetSprite(int count) => m_Sprites[Math.Max(0, Array.FindLastIndex(m_Counts, least => count >= least))];
}
