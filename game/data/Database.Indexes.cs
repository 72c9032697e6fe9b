/*
 * Turns loaded tables into the forms that look-ups need, and works out levels, ranks and prices
 * from them. LoadPost must come after the tables are in: it re-keys some in place, groups or pairs
 * others into separate indexes, and cuts product tables down to one store. Its helpers take a
 * missing table for an empty one. The Calculate methods then walk the rows in table order, which
 * Index and Group keep by adding rows one after another.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Data;

public sealed partial class Database
{
    /// <summary>
    /// Compared exactly, case included, with the osType of each product row in OfThisSystem.
    /// </summary>
    private const string OsType = "android";

    private Dictionary<int, string>? m_DebugBlockAttributeIdNameDictionary;
    private Dictionary<int, Dictionary<int, MonsterBattleAi>>? m_MonsterBattleAiCategoryDictionary;
    private Dictionary<int, HashSet<int>>? m_MonsterDisplaySetDictionary;
    private Dictionary<int, Dictionary<int, PlayerMagic>>? m_PlayerMagicTypeDictionary;
    private Dictionary<string, SoundNonResident>? m_SoundNonResidentIdDictionary;

    /// <summary>The store whose products this build sells.</summary>
    public static string GetOsType() => OsType;

    /// <summary>The values by their keys, in their order.</summary>
    public static Dictionary<int, T> ArrayToDictionary<T>(T[] values)
        where T : IRecord<int> => values.ToDictionary(value => value.Key);

    /// <summary>Builds the indexes over the loaded tables.</summary>
    public void LoadPost()
    {
        // Only the names are kept, so the rows can go right after. A second LoadPost without a
        // reload would find no source table and leave this index empty.
        m_DebugBlockAttributeIdNameDictionary = Index(m_DebugBlockAttributeDictionary, row => row.blockAttributeId, row => row.name);
        Clear(ref m_DebugBlockAttributeDictionary);

        // The field now goes by monsterId in place of the row's own Key, which changes what
        // GetBlockMonsterEvent expects. Rows that share a monsterId shrink to the first one.
        m_BlockMonsterEventDictionary = Index(m_BlockMonsterEventDictionary, row => row.monsterId);
        m_BlockPoiDictionary = Index(m_BlockPoiDictionary, row => row.poiId);
        // Two steps lead to a row: category0 picks the group, category1 the row in it.
        m_MonsterBattleAiCategoryDictionary = Group(m_MonsterBattleAiDictionary, row => row.category0, row => row.category1);
        m_MonsterDisplaySetDictionary = PairMonsters(m_MonsterDisplayPriorityDictionary);
        Clear(ref m_MonsterDisplayPriorityDictionary);

        m_PlayerLevelDictionary = Index(m_PlayerLevelDictionary, row => row.lv);
        // The table by id stays as well; both dictionaries hold the same row objects.
        m_PlayerMagicTypeDictionary = Group(m_PlayerMagicDictionary, row => row.type, row => row.id);
        m_PlayerRankDictionary = Index(m_PlayerRankDictionary, row => row.rank);
        m_DefaultMagicDictionary = Index(m_DefaultMagicDictionary, row => row.magicType);
        m_SoundNonResidentIdDictionary = Index(m_SoundNonResidentDictionary, row => row.soundId);

        // From here on the product tables keep their keys and lose the rows of other stores.
        // GetWalkStoneCountForContinue and GetProductItemBoxExpansion take the first row left, so
        // they rely on this filter.
        m_OpContinueProductDictionary = OfThisSystem(m_OpContinueProductDictionary, row => row.osType);
        m_OpInventoryExpansionProductDictionary = OfThisSystem(m_OpInventoryExpansionProductDictionary, row => row.osType);
        m_OpTreasureStartedProductDictionary = OfThisSystem(m_OpTreasureStartedProductDictionary, row => row.osType);
        m_OpTreasureSlotShopListDictionary = OfThisSystem(m_OpTreasureSlotShopListDictionary, row => row.osType);
    }

    /// <summary>
    /// Needs rows with rising lvExp, since the walk stops at the first row above the given value.
    /// With rows at 0, 100 and 300, 250 gives the row at 100. The result is null without a table or
    /// when even the first row asks for more.
    /// </summary>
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
        // A later row of the same rank replaces the earlier one. With exp 0 and 50 in rank 1 and
        // 120 in rank 2, 60 gives just the row at 50 for rank 1. A known type with nothing reached
        // gives an empty dictionary, not null.
        foreach (PlayerMagic level in levels.Values.TakeWhile(level => level.exp <= exp))
        {
            reached[level.rank] = level;
        }

        return reached;
    }

    /// <summary>What it costs to go on with a lost battle.</summary>
    public int GetWalkStoneCountForContinue() => m_OpContinueProductDictionary?.Values.FirstOrDefault()?.purchasePrice ?? 0;

    public OpInventoryExpansionProduct? GetProductItemBoxExpansion() => m_OpInventoryExpansionProductDictionary?.Values.FirstOrDefault();

    private static Dictionary<TKey, TValue> Index<TSourceKey, TKey, TValue>(Dictionary<TSourceKey, TValue>? table, Func<TValue, TKey> key)
        where TSourceKey : notnull
        where TKey : notnull => Index(table, key, row => row);

    private static Dictionary<TKey, TValue> Index<TSourceKey, TRow, TKey, TValue>(
        Dictionary<TSourceKey, TRow>? table, Func<TRow, TKey> key, Func<TRow, TValue> value)
        where TSourceKey : notnull
        where TKey : notnull
    {
        Dictionary<TKey, TValue> index = new(table?.Count ?? 0);
        foreach (TRow row in table?.Values.AsEnumerable() ?? [])
        {
            // Goes through Add, so a repeated key is logged and skipped where Dictionary.Add would
            // throw and end LoadPost halfway.
            Add(index, key(row), value(row));
        }

        return index;
    }

    private static Dictionary<int, Dictionary<int, TValue>> Group<TValue>(Dictionary<int, TValue>? table, Func<TValue, int> group, Func<TValue, int> key)
    {
        Dictionary<int, Dictionary<int, TValue>> groups = [];
        foreach (TValue row in table?.Values.AsEnumerable() ?? [])
        {
            if (!groups.TryGetValue(group(row), out Dictionary<int, TValue>? members))
            {
                groups.Add(group(row), members = []);
            }

            // Keys need to be unique only within their group; the same key may stand in several
            // groups.
            Add(members, key(row), row);
        }

        return groups;
    }

    /// <summary>The first of two rows with one key stays: half an index would harm more than a lost row.</summary>
    private static void Add<TKey, TValue>(Dictionary<TKey, TValue> index, TKey key, TValue value)
        where TKey : notnull
    {
        if (!index.TryAdd(key, value))
        {
            Log.Error($"Master data: the key {key} stands twice; {value} is left out.");
        }
    }

    private static Dictionary<int, HashSet<int>> PairMonsters(Dictionary<int, MonsterDisplayPriority>? pairs)
    {
        Dictionary<int, HashSet<int>> sets = [];
        foreach (MonsterDisplayPriority pair in pairs?.Values.AsEnumerable() ?? [])
        {
            // Entered both ways, so either monster finds the other: the pair 3 and 7 gives 3 the
            // set {7} and 7 the set {3}. A pair listed twice changes nothing, as the sets ignore
            // repeats.
            Pair(pair.monsterId1, pair.monsterId2);
            Pair(pair.monsterId2, pair.monsterId1);
        }

        return sets;

        void Pair(int monster, int other)
        {
            if (!sets.TryGetValue(monster, out HashSet<int>? others))
            {
                sets.Add(monster, others = []);
            }

            others.Add(other);
        }
    }

    /// <summary>
    /// ToDictionary throws on a repeated key, but the rows come from a dictionary that was loaded
    /// by the same Key. A missing table gives an empty result.
    /// </summary>
    private static Dictionary<int, TValue> OfThisSystem<TValue>(Dictionary<int, TValue>? products, Func<TValue, string> osType)
        where TValue : IRecord<int> => ArrayToDictionary([.. (products ?? []).Values.Where(product => osType(product) == OsType)]);

    /// <summary>
    /// Covers the indexes with fields of their own; tables that LoadPost re-keys or filters stay in
    /// their table fields.
    /// </summary>
    private void ClearIndexes()
    {
        Clear(ref m_DebugBlockAttributeIdNameDictionary);
        Clear(ref m_MonsterBattleAiCategoryDictionary);
        Clear(ref m_MonsterDisplaySetDictionary);
        Clear(ref m_PlayerMagicTypeDictionary);
        Clear(ref m_SoundNonResidentIdDictionary);
    }
}
