using System;
using App.Network.Entity.QuestReward;

namespace App.Sequence.Quest;

/// <summary>The quests of one type, as a tab lists them.</summary>
public interface IPagingQuest
{
    bool isInitialized { get; }

    int totalCount { get; }

    /// <summary>Loads the list, once.</summary>
    void Initialize(Action? onFinish);

    void Release();

    /// <summary>Has the server look for what was achieved meanwhile, and loads the list anew.</summary>
    void Refresh(Action? onFinish);

    /// <param name="ratio">Where the player reads, from 0 at the top to 1 at the bottom.</param>
    /// <param name="onFinish">What was missing there has come.</param>
    void GetPaging(float ratio, Action? onFinish);

    /// <param name="questId">The quest.</param>
    /// <param name="onFinish">Takes the answer, or nothing when there was nothing to ask for.</param>
    void ReceiveReward(int questId, Action<ReceiveRewardResponse?>? onFinish);

    /// <inheritdoc cref="ReceiveReward"/>
    void ReceiveAllReward(Action<ReceiveRewardResponse?>? onFinish);

    /// <summary>The player has seen the new ones.</summary>
    void DropNew(Action? onFinish);

    IQuestIconContent GetContent(int index);
}
