using System.Collections.Generic;
using System.Linq;

namespace App.Data;

/// <remarks>The ladders stand in the order of their tables and end at the first row that asks for more.</remarks>
public sealed partial class Database
{
    public PlayerLevel? CalculatePlayerLevel(int lvExp)
    {
        PlayerLevel? reached = null;
        foreach (PlayerLevel level in m_PlayerLevelDictionary?.Values.AsEnumerable() ?? [])
        {
            if (level.lvExp > lvExp)
            {
                break;
            }

            reached = level;
        }

        return reached;
    }

    public PlayerRank? CalculatePlayerRank(long rankExp)
    {
        PlayerRank? reached = null;
        foreach (PlayerRank rank in m_PlayerRankDictionary?.Values.AsEnumerable() ?? [])
        {
            if (rank.rankExp > rankExp)
            {
                break;
            }

            reached = rank;
        }

        return reached;
    }

    /// <summary>The highest level reached in each rank of a magic type, or null for an unknown type.</summary>
    public Dictionary<int, PlayerMagic>? CalculatePlayerMagic(int type, int exp)
    {
        if (Find(m_PlayerMagicTypeDictionary, type) is not { } levels)
        {
            return null;
        }

        Dictionary<int, PlayerMagic> reached = [];
        foreach (PlayerMagic level in levels.Values)
        {
            if (level.exp > exp)
            {
                break;
            }

            reached[level.rank] = level;
        }

        return reached;
    }

    /// <summary>What it costs to go on with a lost battle.</summary>
    public int GetWalkStoneCountForContinue() => m_OpContinueProductDictionary?.Values.FirstOrDefault()?.purchasePrice ?? 0;

    public OpInventoryExpansionProduct? GetProductItemBoxExpansion() => m_OpInventoryExpansionProductDictionary?.Values.FirstOrDefault();
}
