/*
 * Feeds the challenge quests into PagingQuest: Load asks for one page by limit and offset, turns
 * each answer into a QuestState through Read, and hands the entries on with the count that the
 * call reports.
 */
using System;
using App.Network.Entity.ChallengeQuest;
using App.Network.Service.My;
using App.Work;

namespace App.Sequence.Quest;

/// <summary>The quests that last.</summary>
public sealed class PagingChallengeQuest : PagingQuest<ChallengeQuestWork, ChallengeQuestIconContent>
{
    protected override void Load(int limit, int offset, Action<QuestState[], int> onFinish) =>
        new MyChallengeQuests().GetPaging((quests, count) => onFinish(Array.ConvertAll(quests, Read), count), limit, offset);

    protected override QuestRequest CreateRequest() => new MyChallengeQuests();

    protected override ChallengeQuestWork? Create(QuestState entry) =>
        ChallengeQuestWork.Create(entry.id, entry.isNew, entry.achieved, entry.rewardReceived, entry.progress);

    /// <summary>
    /// completeCount stays text here and is parsed each time progress is read.
    /// </summary>
    private static QuestState Read(PlayerChallengeQuest quest) => new(quest.challengeQuestId, quest.isNew, quest.achieved, quest.rewardReceived, quest.completeCount);
}
