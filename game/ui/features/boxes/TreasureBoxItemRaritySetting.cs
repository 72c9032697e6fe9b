using System;
using Engine;

namespace App.UI;

/// <summary>How an item shows itself when its box opens, from the commonest on.</summary>
public sealed class TreasureBoxItemRaritySetting : DataAsset
{
    [Authored] private GameObject[] m_RarityAnimationPrefabs = [];

    /// <summary>What lies beyond the table shows as its nearest end.</summary>
    public GameObject GetRarityAnimationPrefab(int rarity) => m_RarityAnimationPrefabs[Math.Clamp(rarity, 0, m_RarityAnimationPrefabs.Length - 1)];
}
