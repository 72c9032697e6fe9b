using System;
using System.Linq;
using Engine;

namespace App.Timeline;

/// <summary>What a drip machine does before a product of each rank.</summary>
public sealed class DripCombinationSetting : DataAsset
{
    [Authored] private DripCombination[] m_DripCombinations = [];

    /// <summary>How unlikely a product is: the first rank is the rarest.</summary>
    public enum DripRank
    {
        Rank1,
        Rank2,
        Rank3,
        Rank4,
        Rank5,
    }

    /// <summary>One of those for a rank; where it has none, one of those for the commonest.</summary>
    public DripCombination? GetDripCombination(int dripRateRank)
    {
        DripCombination[] fitting = Find((DripRank)dripRateRank);
        if (fitting.Length == 0)
        {
            fitting = Find(DripRank.Rank5);
        }

        return fitting.Length > 0 ? fitting[EngineHost.Current.Random.Range(0, fitting.Length)] : m_DripCombinations.FirstOrDefault();
    }

    private DripCombination[] Find(DripRank rank) => Array.FindAll(m_DripCombinations, combination => combination.dripRank == rank);

    public sealed class DripCombination
    {
        [Authored] private DripRank m_DripRank;
        [Authored] private bool m_ExtractWell;
        [Authored] private bool m_ReactWell;
        [Authored] private bool m_Electric;

        public DripRank dripRank => m_DripRank;

        /// <summary>Steam leaves the funnel.</summary>
        public bool extractWell => m_ExtractWell;

        /// <summary>The flask boils over.</summary>
        public bool reactWell => m_ReactWell;

        /// <summary>Sparks fly.</summary>
        public bool electric => m_Electric;
    }
}
