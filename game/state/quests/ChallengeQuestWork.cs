/*
 * Turns a row of the challenge quest table into the common QuestRecord, from which QuestWork fills
 * the fields; Create looks the row up and joins it with the player's progress.
 */
using App.Data;

namespace App.Work;

/// <summary>A quest that waits until it is done.</summary>
public sealed class ChallengeQuestWork : QuestWork
{
    /// <summary>
    /// The record takes its values by position, and many are plain numbers, so two swapped lines
    /// would still compile and mix up the rewards.
    /// </summary>
    private ChallengeQuestWork(ChallengeQuestData data, in QuestProgress progress)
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
    public static ChallengeQuestWork? Create(int questId, bool isNew, int achievedTime, int rewardReceived, long completeCount) =>
        Database.instance?.GetChallengeQuestData(questId) is { } data
            ? new ChallengeQuestWork(data, new QuestProgress(isNew, achievedTime, rewardReceived, completeCount))
            : null;
}
