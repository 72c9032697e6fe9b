using System.Collections.Generic;
using System.Linq;

namespace App.Data;

/// <remarks>The ladders stand in the order of their tables and end at the first row that asks for more.</remarks>
public sealed partial class Database
{
    public PlayerLevel? CalculatePlayerLevel(int lvExp) => m_PlayerLevelDictionary?.Values.TakeWhile(level => level.lvExp <= lvExp).LastOrDefault();

    public PlayerRank? CalculatePlayerRank(long rankExp) => m_PlayerRankDictionary?.Values.TakeWhile(rank => rank.rankExp <= rankExp).LastOrDefault();

    /// <summary>The highest level reached in each rank of a magic type, or null for an unknown type.</summary>
    public Dictionary<int, PlayerMagic>? CalculatePlayerMagic(int type, int exp)
    {
        if (Find(m_PlayerMagicTypeDictionary, type) is not { } levels)
        {
            return null;
        }

        Dictionary<int, PlayerMagic> reached = [];
        foreach (PlayerMagic level in levels.Values.TakeWhile(level => level.exp <= exp))
        {
            reached[level.rank] = level;
        }

        return reached;
    }

    /// <summary>What it costs to go on with a lost battle.</summary>
    public int GetWalkStoneCountForContinue() => m_OpContinueProductDictionary?.Values.FirstOrDefault()?.purchasePrice ?? 0;

    public OpInventoryExpansionProduct? GetProductItemBoxExpansion() => m_OpInventoryExpansionProductDictionary?.Values.FirstOrDefault();
}
