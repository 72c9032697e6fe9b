using System;
using App.Network.Entity.ChallengeQuest;

namespace App.Network.Service.My;

/// <summary>The quests that last.</summary>
public sealed class MyChallengeQuests() : QuestRequest("/my/challengeQuests")
{
    /// <summary>Gets all pages, one after the other.</summary>
    /// <param name="onSuccess">Takes each page, and whether it is the last.</param>
    public void Get(Action<PlayerChallengeQuest[], bool>? onSuccess) => GetPages("", onSuccess);

    /// <param name="onSuccess">Takes the page, and how many there are.</param>
    /// <param name="pagingLimit">Length of the page.</param>
    /// <param name="pagingOffset">Where it begins.</param>
    public void GetPaging(Action<PlayerChallengeQuest[], int>? onSuccess, int pagingLimit, int pagingOffset)
    {
        Begin();
        GetJson(Page(onSuccess), null, limit: pagingLimit, offset: pagingOffset);
    }
}
