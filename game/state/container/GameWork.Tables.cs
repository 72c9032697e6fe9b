using System.Collections.Generic;
using System.Runtime.InteropServices;
using App.Data;

namespace App.Work;

/// <remarks>What the player has, and what is around.</remarks>
public sealed partial class GameWork
{
    /// <summary>Nothing until the server has told of the player.</summary>
    public PlayerWork? playerWork => m_PlayerWork;

    /// <summary>The item that can continue a lost battle, if the player has one.</summary>
    public ItemWork? revivalItemWork => m_RecoveryItemWork;

    /// <summary>The item that can pay for more room in the bag, if the player has one.</summary>
    public ItemWork? expansionItemBoxItemWork => m_ExpansionItemBoxItemWork;

    public Dictionary<int, MagicWork> magicWorkDictionary => m_MagicWorkDictionary;

    public Dictionary<string, MonsterWork> monsterWorkDictionary => m_MonsterWorkDictionary;

    public Dictionary<int, SkinWork> skinWorkDictionary => m_SkinWorkDictionary;

    /// <summary>The field efficacies that don't act on the player's parameters.</summary>
    public List<EfficacyIconWork> efficacyIconWorkList => m_EfficacyIconWorkList;

    public HashSet<int> efficacyIdHashSet => m_EfficacyIdHashSet;

    public int badgePresentBoxCount => m_BadgeCount.presentBox;

    public int badgeQuestCount => m_BadgeCount.quest;

    public int badgeTreasureBoxCount => m_BadgeCount.treasureBox;

    public int gold { get; set; }

    /// <summary>The points that walking earns.</summary>
    public int vmp { get; set; }

    public long walkStone => m_WalkStone.free + m_WalkStone.paid;

    public long freeWalkStone
    {
        get => m_WalkStone.free;
        set => m_WalkStone.free = value;
    }

    public long paidWalkStone
    {
        get => m_WalkStone.paid;
        set => m_WalkStone.paid = value;
    }

    public long maxBlockArea { get; private set; }

    public long totalBlockArea { get; private set; }

    public long totalMoveDistance { get; private set; }

    public int nextRegularBlockBonusGold => m_NextRegularBlockBonus.gold;

    public int nextRegularBlockBonusVmp => m_NextRegularBlockBonus.vmp;

    public int nextRegularBlockBonusLvExp => m_NextRegularBlockBonus.lvExp;

    public int treasureBoxKey { get; set; }

    /// <summary>How much the bag holds.</summary>
    public int maxInventoryCount { get; set; }

    /// <summary>The radius of the player's circle on the map, with the buffs; 0 before the server has told of them.</summary>
    public float playerCircleRadius => (m_CircleRadiusValue + (m_PlayerWork?.playerCircleRadius ?? 0f)) * m_CircleRadiusCoefficient;

    /// <summary>The battle that the server started last.</summary>
    public string battleId { get; set; } = string.Empty;

    public MonsterWork? GetMonsterWork(string uniqId) => m_MonsterWorkDictionary.GetValueOrDefault(uniqId);

    /// <summary>Nothing when the id is taken already, or for a monster that the master data lack.</summary>
    public MonsterWork? AddMonsterWork(string uniqId, int monsterId, MonsterSearchCategory searchCategory)
    {
        if (m_MonsterWorkDictionary.ContainsKey(uniqId) || Database.instance?.GetMonsterData(monsterId) is null)
        {
            return null;
        }

        MonsterWork work = new(uniqId, monsterId, searchCategory);
        m_MonsterWorkDictionary.Add(uniqId, work);
        return work;
    }

    public bool RemoveMonsterWork(string uniqId) => m_MonsterWorkDictionary.Remove(uniqId);

    public PlaceFunctionWork? GetPlaceFunctionWork(int uniqId) => m_PlaceFunctionWorkDictionary.GetValueOrDefault(uniqId);

    /// <summary>One that is known already takes the experience over if it is more.</summary>
    public PlaceFunctionWork AddPlaceFunctionWork(int id, int exp)
    {
        if (m_PlaceFunctionWorkDictionary.TryGetValue(id, out PlaceFunctionWork? work))
        {
            work.SetExpIfLarger(exp);
        }
        else
        {
            m_PlaceFunctionWorkDictionary.Add(id, work = new PlaceFunctionWork(id, exp));
        }

        return work;
    }

    /// <summary>Goes up whenever a percent may have changed, for those who show hundreds of them.</summary>
    public int blockPaintPercentVersion { get; private set; }

    public int GetBlockPaintPercent(int level, string id) =>
        m_BlockPaintWorkDictionary.TryGetValue(level, out Dictionary<string, BlockPaintWork>? blocks)
        && blocks.TryGetValue(id, out BlockPaintWork? work)
            ? work.percent
            : 0;

    /// <summary>Levels: 2 section, 3 municipality, 4 prefecture, 5 country.</summary>
    public void AddBlockPaintPercent(int level, string id, int percent)
    {
        ref Dictionary<string, BlockPaintWork>? blocks = ref CollectionsMarshal.GetValueRefOrAddDefault(m_BlockPaintWorkDictionary, level, out _);
        blocks ??= [];
        ref BlockPaintWork? work = ref CollectionsMarshal.GetValueRefOrAddDefault(blocks, id, out _);
        work ??= new BlockPaintWork();
        work.SetPercent(percent);
        blockPaintPercentVersion++;
    }

    /// <summary>Experience of another level has the player fetched anew, since only the server knows what the level brings.</summary>
    public void SetPlayerLvExp(int lvExp, bool isLvup)
    {
        if (m_PlayerWork?.SetLvExp(lvExp) == false)
        {
            SetUpdateRequestOfPlayer();
        }
    }

    /// <summary>Whether a field efficacy of that kind is active.</summary>
    public bool ContainsEfficacyKind(int efficacyKind) => m_EfficacyKindHashSet.Contains(efficacyKind);
}
