using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using App.Data;
using Engine;
using Fwk.Core;

namespace App.Work;

/// <summary>The player's state in the running game, as the servers' answers deliver it.</summary>
public sealed partial class GameWork : SingletonBehaviour<GameWork>, PlayerCondition.IFieldTarget
{
    private PlayerWork? m_PlayerWork;
    private ItemWork? m_ExpansionItemBoxItemWork;
    private ItemWork? m_RecoveryItemWork;
    private readonly Dictionary<int, MagicWork> m_MagicWorkDictionary = new(16);
    private readonly Dictionary<string, MonsterWork> m_MonsterWorkDictionary = new(128);
    private readonly Dictionary<int, PlaceFunctionWork> m_PlaceFunctionWorkDictionary = new(8);
    private readonly Dictionary<int, SkinWork> m_SkinWorkDictionary = new(64);
    private readonly List<EfficacyIconWork> m_EfficacyIconWorkList = new(4);
    private readonly HashSet<int> m_EfficacyKindHashSet = [];
    private readonly HashSet<int> m_EfficacyIdHashSet = [];
    private readonly Dictionary<int, Dictionary<string, BlockPaintWork>> m_BlockPaintWorkDictionary = [];
    private AbnormalSchedule? m_AbnormalSchedule;
    private EfficacySchedule? m_EfficacySchedule;
    private TreasureBoxSchedule? m_TreasureBoxSchedule;
    private Action<string, int>? m_OnAbnormalTimerFinish;
    private Action<string, int, int>? m_OnEfficacyTimerFinish;
    private Action<string, int, int>? m_OnTreasureBoxTimerFinish;
    private BadgeCount m_BadgeCount;
    private BlockBonus m_NextRegularBlockBonus;
    private WalkStone m_WalkStone;
    private int m_CircleRadiusValue;
    private float m_CircleRadiusCoefficient;
    private bool m_HasMissedAlarm;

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

    /// <summary>Goes up whenever a percent may have changed, for those who show hundreds of them.</summary>
    public int blockPaintPercentVersion { get; private set; }

    public static void AddListenerOfAbnormalTimerFinish(Action<string, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnAbnormalTimerFinish += call;
        }
    }

    public static void AddListenerOfEfficacyTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnEfficacyTimerFinish += call;
        }
    }

    public static void AddListenerOfTreasureBoxTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnTreasureBoxTimerFinish += call;
        }
    }

    public static void RemoveListenerOfAbnormalTimerFinish(Action<string, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnAbnormalTimerFinish -= call;
        }
    }

    public static void RemoveListenerOfEfficacyTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnEfficacyTimerFinish -= call;
        }
    }

    public static void RemoveListenerOfTreasureBoxTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnTreasureBoxTimerFinish -= call;
        }
    }

    /// <summary>Begins a new state; whoever listens already goes on doing so. Needs the master data.</summary>
    public void InitializeWork()
    {
        m_AbnormalSchedule = new AbnormalSchedule((name, time) => Tell(m_OnAbnormalTimerFinish, call => call(name, time)));
        m_EfficacySchedule = new EfficacySchedule((name, icon, time) => Tell(m_OnEfficacyTimerFinish, call => call(name, icon, time)));
        m_TreasureBoxSchedule = new TreasureBoxSchedule(OnTreasureBoxTimer);
        ClearWorks();
        ClearNumbers();
        m_UpdateRequest = new UpdateRequest();
        foreach ((int id, Skin skin) in Database.instance?.skinDictionary ?? [])
        {
            m_SkinWorkDictionary.Add(id, new SkinWork(skin, isNew: false));
        }

        GameFunction.instance?.InitializeWork();
    }

    /// <summary>Drops the state; currencies and statistics can be read until the next one begins.</summary>
    public void FinalizeWork()
    {
        GameFunction.instance?.FinalizeWork();
        m_AbnormalSchedule = null;
        m_EfficacySchedule = null;
        m_TreasureBoxSchedule = null;
        m_OnAbnormalTimerFinish = null;
        m_OnEfficacyTimerFinish = null;
        m_OnTreasureBoxTimerFinish = null;
        ClearWorks();
    }

    public void UpdateAbnormalTime() => m_AbnormalSchedule?.Update();

    public void UpdateEfficacyTime() => m_EfficacySchedule?.Update();

    public void UpdateTreasureBoxTime() => m_TreasureBoxSchedule?.Update();

    /// <summary>Whether an alarm has rung since the last call and nobody listened: the servers may have been asked before it.</summary>
    public bool TakeMissedAlarm()
    {
        bool isMissed = m_HasMissedAlarm;
        m_HasMissedAlarm = false;
        return isMissed;
    }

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

    protected override void OnUpdate()
    {
        UpdateAbnormalTime();
        UpdateEfficacyTime();
        UpdateTreasureBoxTime();
    }

    private void OnTreasureBoxTimer(string name, int type, int time)
    {
        if (time <= 0)
        {
            // Who is away from the map finds there how many boxes can be opened by now, and the next one is followed.
            SetUpdateRequestOfTreasureBoxSlot();
            SetUpdateRequestOfBadgeCount();
        }

        Tell(m_OnTreasureBoxTimerFinish, call => call(name, type, time));
    }

    private void ClearWorks()
    {
        ClearResults();
        m_BlockPaintWorkDictionary.Clear();
        blockPaintPercentVersion++;
        m_EfficacyKindHashSet.Clear();
        m_EfficacyIdHashSet.Clear();
        m_EfficacyIconWorkList.Clear();
        m_SkinWorkDictionary.Clear();
        m_PlaceFunctionWorkDictionary.Clear();
        m_MonsterWorkDictionary.Clear();
        m_MagicWorkDictionary.Clear();
        m_PlayerWork = null;
        m_ExpansionItemBoxItemWork = null;
        m_RecoveryItemWork = null;
    }

    private void ClearNumbers()
    {
        m_BadgeCount = default;
        m_NextRegularBlockBonus = default;
        m_WalkStone = default;
        maxBlockArea = 0;
        totalBlockArea = 0;
        totalMoveDistance = 0;
        gold = 0;
        vmp = 0;
        treasureBoxKey = 0;
        maxInventoryCount = 0;
        m_CircleRadiusValue = 0;
        m_CircleRadiusCoefficient = 0f;
        battleId = string.Empty;
    }

    /// <summary>One that fails does not keep the alarm from the others.</summary>
    private void Tell<T>(T? listeners, Action<T> call)
        where T : Delegate
    {
        m_HasMissedAlarm |= listeners is null;
        foreach (T listener in Delegate.EnumerateInvocationList(listeners))
        {
            Guard.Call(call, listener, this);
        }
    }

    private record struct BadgeCount(int presentBox, int quest, int treasureBox);

    private record struct BlockBonus(int vmp, int gold, int lvExp);

    private record struct WalkStone(long free, long paid);
}
