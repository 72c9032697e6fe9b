/*
 * Turns the results of one receipt into a single QuestReward: items are gathered one by one,
 * amounts are summed, and failure reasons are listed. The reasons keep the order of the results,
 * which matters because QuestReward and View judge by the first one.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Entity.QuestReward;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>Sums up the server's answer to a receipt.</summary>
internal static class QuestRewardFactory
{
    /// <param name="response">One result for each quest.</param>
    /// <param name="ignoreFailure">What was not received is left out.</param>
    public static QuestReward ToQuestReward(ReceiveRewardResponse response, bool ignoreFailure)
    {
        List<ItemWork> received = [];
        List<ItemWork> rejected = [];
        foreach (ReceiveRewardResult result in response.receiveResults)
        {
            if (result.reward?.item is not { } item)
            {
                continue;
            }

            // Two received results of the same item with counts 2 and 3 make one work, whose bag
            // count the second raises by 3. Rejected items are not merged.
            if (result.isReceived && received.Find(work => work.itemId == item.id) is { } same)
            {
                same.SetBag(same.bagCount + item.count);
            }
            else if ((result.isReceived || !ignoreFailure) && ItemFactory.CreateItemWork(item.id, item.count, item.isNew) is { } work)
            {
                (result.isReceived ? received : rejected).Add(work);
            }
        }

        // Unless failures are ignored, the sums also include amounts that were not received.
        // OfType drops results without a reward.
        Reward[] rewards = [.. response.receiveResults.Where(result => result.isReceived || !ignoreFailure).Select(static result => result.reward).OfType<Reward>()];
        return new QuestReward(
            rewards.Sum(static reward => reward.lvExp),
            rewards.Sum(static reward => reward.gold),
            rewards.Sum(static reward => reward.vmp),
            rewards.Sum(static reward => reward.treasureBoxKeyCount),
            rewards.Sum(static reward => reward.walkStoneCount),
            [.. received],
            [.. rejected],
            ignoreFailure ? [] : [.. response.receiveResults.Where(static result => result.failureReason is not null)
                .Select(static result => ToFailureReason(result.failureReason!.Value))]);
    }

    /// <summary>
    /// The cast goes by number, so the members of both enums must keep matching values.
    /// </summary>
    private static QuestReward.FailureReason ToFailureReason(ReceiveRewardFailureReason reason) =>
        Enum.IsDefined(reason) ? (QuestReward.FailureReason)reason : QuestReward.FailureReason.Other;
}
