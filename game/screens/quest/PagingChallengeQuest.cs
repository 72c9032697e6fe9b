using System;
using App.Network.Entity.ChallengeQuest;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>The quests that last.</summary>
public sealed class PagingChallengeQuest : PagingQuest<PlayerChallengeQuest, ChallengeQuestWork, ChallengeQuestIconContent>
{
    protected override void Load(int limit, int offset, Action<PlayerChallengeQuest[], int> onFinish) =>
        new MyChallengeQuests().GetPaging(onFinish, limit, offset);

    protected override QuestRequest CreateRequest() => new MyChallengeQuests();

    protected override QuestState Read(PlayerChallengeQuest entry) =>
        new(entry.challengeQuestId, entry.isNew, entry.achieved, entry.rewardReceived, entry.completeCount);

    protected override ChallengeQuestWork? Create(in QuestState state) =>
        ChallengeQuestWork.Create(state.id, state.isNew, state.achieved, state.rewardReceived, state.progress);
}
