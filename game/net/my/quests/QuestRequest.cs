using System;
using App.Network.Entity.QuestReward;

namespace App.Network.Service.My;

/// <summary>What daily and challenge quests have in common: their rewards, and the marks of the new ones.</summary>
public abstract class QuestRequest(string path) : MyRequest(path)
{
    /// <param name="questIds">One quest, or all that are to be rewarded together.</param>
    /// <param name="onSuccess">Takes what became of each.</param>
    public void ReceiveRewardsPost(int[] questIds, Action<ReceiveRewardResponse>? onSuccess)
    {
        Begin("receiveRewards");
        PostJson(questIds, Data(onSuccess), null);
    }

    /// <summary>The player has seen the new ones.</summary>
    /// <param name="onSuccess">The marks are gone.</param>
    /// <param name="onFailure">They aren't; no dialog tells of it.</param>
    public void DropNewPost(Action? onSuccess, Action? onFailure)
    {
        Begin("dropNew");
        PostJson(NoBody, Nothing(onSuccess), Claim(onFailure, _ => true));
    }
}
