/*
 * Adapts a row of the daily quest table to the QuestRecord that QuestWork reads; Create is the way
 * in and pairs the row with the progress it is given.
 */
using App.Data;

namespace App.Work;

/// <summary>A quest of the day.</summary>
public sealed class DailyQuestWork : QuestWork
{
    /// <summary>
    /// Keep these values in the order of QuestRecord's parameters: battle experience, gold, then
    /// vmp. The compiler can't notice a swap between them.
    /// </summary>
    private DailyQuestWork(DailyQuestData data, in QuestProgress progress)
        : base(
            new QuestRecord(
                data.id,
                data.title,
                data.completeConditionType,
                data.completeConditionValue,
                data.rewardBattleExp,
                data.rewardGold,
                data.rewardVmp,
                data.rewardTreasureBoxKeyCount,
                data.rewardWalkStoneCount,
                data.rewardItemId,
                data.rewardItemCount),
            progress)
    {
    }

    /// <summary>Nothing for a quest that the master data lack.</summary>
    public static DailyQuestWork? Create(int questId, bool isNew, int achievedTime, int rewardReceived, long completeCount) =>
        Database.instance?.GetDailyQuestData(questId) is { } data
            ? new DailyQuestWork(data, new QuestProgress(isNew, achievedTime, rewardReceived, completeCount))
            : null;
}
