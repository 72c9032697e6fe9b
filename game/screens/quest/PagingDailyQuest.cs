using System;
using App.Network.Entity.DailyQuest;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>The quests of the day. They are few, and come all at once.</summary>
public sealed class PagingDailyQuest : PagingQuest<PlayerDailyQuest, DailyQuestWork, DailyQuestIconContent>
{
    protected override void Load(int limit, int offset, Action<PlayerDailyQuest[], int> onFinish) =>
        new MyDailyQuests().Get(quests => onFinish(quests, quests.Length));

    protected override QuestRequest CreateRequest() => new MyDailyQuests();

    protected override QuestState Read(PlayerDailyQuest entry) =>
        new(entry.dailyQuestId, entry.isNew, entry.achieved, entry.rewardReceived, entry.completeCount);

    protected override DailyQuestWork? Create(in QuestState state) =>
        DailyQuestWork.Create(state.id, state.isNew, state.achieved, state.rewardReceived, state.progress);
}
