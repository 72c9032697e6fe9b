using System;
using System.Collections.Generic;
using App.Data;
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

    protected override void OnUpdate()
    {
        UpdateAbnormalTime();
        UpdateEfficacyTime();
        UpdateTreasureBoxTime();
    }

    public void UpdateAbnormalTime() => m_AbnormalSchedule?.Update();

    public void UpdateEfficacyTime() => m_EfficacySchedule?.Update();

    public void UpdateTreasureBoxTime() => m_TreasureBoxSchedule?.Update();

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

    private record struct BadgeCount(int presentBox, int quest, int treasureBox);

    private record struct BlockBonus(int vmp, int gold, int lvExp);

    private record struct WalkStone(long free, long paid);
}
