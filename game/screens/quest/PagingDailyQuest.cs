/*
 * Feeds the daily quests into PagingQuest through a call that takes no page, so limit and offset
 * go unused.
 */
using System;
using App.Network.Entity.DailyQuest;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>The quests of the day. They are few, and come all at once.</summary>
public sealed class PagingDailyQuest : PagingQuest<DailyQuestWork, DailyQuestIconContent>
{
    /// <summary>
    /// The length of the answer serves as the total: 5 quests report a count of 5, whatever offset
    /// was asked for.
    /// </summary>
    protected override void Load(int limit, int offset, Action<QuestState[], int> onFinish) =>
        new MyDailyQuests().Get(quests => onFinish(Array.ConvertAll(quests, Read), quests.Length));

    protected override QuestRequest CreateRequest() => new MyDailyQuests();

    protected override DailyQuestWork? Create(QuestState entry) =>
        DailyQuestWork.Create(entry.id, entry.isNew, entry.achieved, entry.rewardReceived, entry.progress);

    private static QuestState Read(PlayerDailyQuest quest) => new(quest.dailyQuestId, quest.isNew, quest.achieved, quest.rewardReceived, quest.completeCount);
}
