/*
 * Brings the rows of two tables, daily quests and challenges, into one shape, so that Quests can
 * treat both alike. Daily and Challenges sort by SortNum and are lazy: each pass over the result
 * sorts and builds the quests again.
 */
using System.Collections.Generic;
using System.Linq;

namespace Server.Rules;

/// <summary>A quest of either kind.</summary>
/// <param name="After">The quest whose reward has to be claimed before; 0 for none.</param>
public sealed record Quest(
    int Id, bool IsDaily, int Title, int After, Deed Deed, string Target, long Value,
    int Experience, int Gold, int Points, int Keys, int Stones, int Item, int ItemCount)
{
    /// <summary>
    /// Arguments go by position and many are int, so two swapped ones would still compile; keep
    /// them in the order of the record's parameters.
    /// </summary>
    public static IEnumerable<Quest> Daily(MasterTables tables) => tables.DailyQuests.OrderBy(row => row.SortNum).Select(row => new Quest(
        row.Id, true, row.Title, row.AcceptConditonDailyQuestId, (Deed)row.CompleteConditionType, row.CompleteConditionTarget, row.CompleteConditionValue,
        row.RewardBattleExp, row.RewardGold, row.RewardVmp, row.RewardTreasureBoxKeyCount, row.RewardWalkStoneCount, row.RewardItemId, row.RewardItemCount));

    public static IEnumerable<Quest> Challenges(MasterTables tables) => tables.Challenges.OrderBy(row => row.SortNum).Select(row => new Quest(
        row.Id, false, row.Title, row.AcceptConditionChallengeQuestId, (Deed)row.CompleteConditionType, row.CompleteConditionTarget, row.CompleteConditionValue,
        row.RewardBattleExp, row.RewardGold, row.RewardVmp, row.RewardTreasureBoxKeyCount, row.RewardWalkStoneCount, row.RewardItemId, row.RewardItemCount));
}
