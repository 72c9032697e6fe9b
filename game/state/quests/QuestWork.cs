using System;

namespace App.Work;

/// <summary>A quest with its rewards, and how far the player is with it.</summary>
public abstract class QuestWork
{
    public readonly int questId;
    public readonly int completeConditionType;
    public readonly int rewardVmp;
    public readonly int rewardGold;
    public readonly int rewardExp;
    public readonly int rewardWalkStone;
    public readonly int rewardTreasureBoxKeyCount;
    public readonly long completeConditionValue;
    public readonly string title;
    public readonly string description = string.Empty;
    public readonly ItemWork? rewardItem;

    private bool m_IsNew;
    private long m_CurrentConditionValue;
    private int m_AchievedTime;
    private int m_RewardReceived;

    private protected QuestWork(in QuestRecord record, in QuestProgress progress)
    {
        questId = record.id;
        completeConditionType = record.completeConditionType;
        rewardVmp = record.rewardVmp;
        rewardGold = record.rewardGold;
        rewardExp = record.rewardExp;
        rewardWalkStone = record.rewardWalkStone;
        rewardTreasureBoxKeyCount = record.rewardTreasureBoxKeyCount;
        completeConditionValue = record.completeConditionValue;
        title = WorkText.Get(record.title);
        rewardItem = record.rewardItemId == 0 ? null : ItemFactory.CreateItemWork(record.rewardItemId, record.rewardItemCount, 0, 0, false);
        m_IsNew = progress.isNew;
        m_AchievedTime = progress.achievedTime;
        m_RewardReceived = progress.rewardReceived;
        currentConditionValue = progress.completeCount;
    }

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew
    {
        get => m_IsNew;
        set => m_IsNew = value;
    }

    /// <summary>Never more than <see cref="completeConditionValue"/>.</summary>
    public long currentConditionValue
    {
        get => m_CurrentConditionValue;
        set => m_CurrentConditionValue = Math.Min(value, completeConditionValue);
    }

    /// <summary>0 while the quest is not achieved.</summary>
    public int achievedTime
    {
        get => m_AchievedTime;
        set => m_AchievedTime = value;
    }

    /// <summary>0 while the reward is not received.</summary>
    public int rewardReceived
    {
        get => m_RewardReceived;
        set => m_RewardReceived = value;
    }

    public bool isAchieved => m_AchievedTime != 0;

    public bool isReceived => m_RewardReceived != 0;
}

/// <summary>What the three quest tables have in common.</summary>
internal readonly record struct QuestRecord(
    int id,
    int title,
    int completeConditionType,
    long completeConditionValue,
    int rewardExp,
    int rewardGold,
    int rewardVmp,
    int rewardTreasureBoxKeyCount,
    int rewardWalkStone,
    int rewardItemId,
    int rewardItemCount);

/// <summary>What the server says of a quest.</summary>
internal readonly record struct QuestProgress(bool isNew, int achievedTime, int rewardReceived, long completeCount);
