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

    private long m_CurrentConditionValue;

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
        isNew = progress.isNew;
        achievedTime = progress.achievedTime;
        rewardReceived = progress.rewardReceived;
        currentConditionValue = progress.completeCount;
    }

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew { get; set; }

    /// <summary>Never more than <see cref="completeConditionValue"/>.</summary>
    public long currentConditionValue
    {
        get => m_CurrentConditionValue;
        set => m_CurrentConditionValue = Math.Min(value, completeConditionValue);
    }

    /// <summary>0 while the quest is not achieved.</summary>
    public int achievedTime { get; set; }

    /// <summary>0 while the reward is not received.</summary>
    public int rewardReceived { get; set; }

    public bool isAchieved => achievedTime != 0;

    public bool isReceived => rewardReceived != 0;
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
