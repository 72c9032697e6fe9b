/*
 * Keeps the quests of one type in step with the server, while the subclass supplies the requests
 * and the conversion to works. Initialize loads the list, Release empties it, and between the two
 * Refresh and the receipts renew it. Both kinds of receipt go through Receive, which ends in
 * Refresh, so a caller gets its answer after the reload.
 */
using System;
using System.Linq;
using App.General;
using App.Network.Entity.QuestReward;
using App.Network.Service.My;
using App.Work;
using Fwk.Core;

namespace App.Sequence.Quest;

/// <summary>What the quests of the day and the challenges have in common.</summary>
public abstract class PagingQuest<TWork, TContent> : PagedWorks<QuestState, TWork, TContent>, IPagingQuest
    where TWork : QuestWork
    where TContent : QuestIconContent<TWork>, new()
{
    public bool isInitialized { get; private set; }

    public void Initialize(Action? onFinish)
    {
        if (isInitialized)
        {
            onFinish.Call();
            return;
        }

        // Set before the answer comes, so it tells that loading has begun, not that quests are
        // there.
        isInitialized = true;
        Reload(onFinish);
    }

    public void Release()
    {
        isInitialized = false;
        Clear();
    }

    public void Refresh(Action? onFinish)
    {
        if (isInitialized)
        {
            // The reload starts from the callback of this post, not beside it.
            new MyAchievedQuests().Post(_ => Reload(onFinish));
        }
        else
        {
            onFinish.Call();
        }
    }

    public void GetPaging(float ratio, Action? onFinish)
    {
        if (totalCount == 0)
        {
            onFinish.Call();
        }
        else
        {
            LoadNear(ratio, onFinish);
        }
    }

    /// <summary>
    /// Before Initialize or after Release the list of ids is empty, so Receive answers null without
    /// a request.
    /// </summary>
    public void ReceiveReward(int questId, Action<ReceiveRewardResponse?>? onFinish) => Receive(isInitialized ? [questId] : [], onFinish);

    /// <summary>
    /// Only quests held in works are asked for.
    /// </summary>
    public void ReceiveAllReward(Action<ReceiveRewardResponse?>? onFinish) =>
        Receive([.. works.Values.Where(static quest => quest is { isAchieved: true, isReceived: false }).Select(static quest => quest.questId)], onFinish);

    public void DropNew(Action? onFinish)
    {
        if (works.Values.Any(static quest => quest.isNew))
        {
            CreateRequest().DropNewPost(onFinish, onFinish);
        }
        else
        {
            onFinish.Call();
        }
    }

    public IQuestIconContent GetContent(int index) => GetPlace(index);

    protected abstract QuestRequest CreateRequest();

    protected sealed override int GetId(QuestState entry) => entry.id;

    protected sealed override void Update(TWork work, QuestState entry)
    {
        work.isNew = entry.isNew;
        work.rewardReceived = entry.rewardReceived;
        work.achievedTime = entry.achieved;
        work.currentConditionValue = entry.progress;
    }

    private void Receive(int[] questIds, Action<ReceiveRewardResponse?>? onFinish)
    {
        if (questIds.Length == 0)
        {
            onFinish.Call(null);
            return;
        }

        CreateRequest().ReceiveRewardsPost(questIds, answer =>
        {
            foreach (ReceiveRewardResult result in answer.receiveResults)
            {
                if (result.isReceived && works.TryGetValue(result.id, out TWork? quest))
                {
                    // Marks the receipt without its real time; Update overwrites it when the
                    // server's entry comes.
                    quest.rewardReceived = 1;
                }
            }

            Refresh(() => onFinish.Call(answer));
        });
    }
}
