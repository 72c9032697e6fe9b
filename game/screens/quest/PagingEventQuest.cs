/*
 * Answers as a quest list that is always empty: it holds no state, and the methods that take a
 * callback run it at once, so a caller that waits for onFinish goes on without a request.
 */
using System;
using App.Network.Entity.QuestReward;
using Fwk.Core;

namespace App.Sequence.Quest;

/// <summary>The quests of events. No server has any so far.</summary>
public sealed class PagingEventQuest : IPagingQuest
{
    public bool isInitialized => false;

    public int totalCount => 0;

    public void Initialize(Action? onFinish) => onFinish.Call();

    public void Release()
    {
    }

    public void Refresh(Action? onFinish) => onFinish.Call();

    public void GetPaging(float ratio, Action? onFinish) => onFinish.Call();

    /// <summary>
    /// PagingQuest also answers null when there is nothing to receive.
    /// </summary>
    public void ReceiveReward(int questId, Action<ReceiveRewardResponse?>? onFinish) => onFinish.Call(null);

    public void ReceiveAllReward(Action<ReceiveRewardResponse?>? onFinish) => onFinish.Call(null);

    public void DropNew(Action? onFinish) => onFinish.Call();

    public IQuestIconContent GetContent(int index) => new EventQuestIconContent();
}
