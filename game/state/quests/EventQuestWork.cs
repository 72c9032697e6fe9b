/*
 * Adapts a row of the event quest table to the common QuestRecord and adds a deadline text, which
 * is built from the limitTime given to Create and not from the row.
 */
using App.Data;

namespace App.Work;

/// <summary>A quest with a deadline.</summary>
public sealed class EventQuestWork : QuestWork
{
    public readonly string limitTimeText;

    /// <summary>
    /// The values follow the parameter order of QuestRecord, as they are passed by position.
    /// </summary>
    private EventQuestWork(EventQuestData data, int limitTime, in QuestProgress progress)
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
        // Formatted once here, so the text doesn't follow a later change; it is empty for a
        // limitTime below 1.
        limitTimeText = WorkUtilities.ToQuestLimitTimeText(limitTime);
    }

    /// <summary>Nothing for a quest that the master data lack.</summary>
    public static EventQuestWork? Create(int questId, bool isNew, int limitTime, int achievedTime, int rewardReceived, long completeCount) =>
        Database.instance?.GetEventQuestData(questId) is { } data
            ? new EventQuestWork(data, limitTime, new QuestProgress(isNew, achievedTime, rewardReceived, completeCount))
            : null;
}
