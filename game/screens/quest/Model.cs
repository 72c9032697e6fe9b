using System;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Entity.QuestReward;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Quest;

/// <summary>The quests of all types, and the receipt of their rewards.</summary>
public sealed class Model : Component
{
    private readonly Dictionary<QuestType, int> m_BadgeDictionary = [];
    private readonly PagingChallengeQuest m_PagingChallengeQuest = new();
    private readonly PagingDailyQuest m_PagingDailyQuest = new();
    private readonly PagingEventQuest m_PagingEventQuest = new();

    /// <summary>The server has told all that the first tab shows.</summary>
    public bool ready { get; private set; }

    public ConnectNotifier connectNotifier { get; } = new();

    public bool connecting => connectNotifier.connecting;

    public QuestType currentQuestType { get; private set; }

    /// <summary>The current list was loaded anew, as it has become longer or shorter.</summary>
    public Action? onReplaced
    {
        set => m_PagingChallengeQuest.onReplaced = m_PagingDailyQuest.onReplaced = value;
    }

    private IPagingQuest currentPagingQuest => GetPagingQuest(currentQuestType);

    public void Setup(QuestType firstQuestType) => new MyAchievedQuests().Post(_ =>
    {
        // The menu shows as many as this screen.
        GameWork.instance?.SetUpdateRequestOfBadgeCount();
        UpdateAllBadge(() => ChangeQuestType(firstQuestType, () => ready = true));
    });

    public void ChangeQuestType(QuestType questType, Action? onFinish)
    {
        if (questType == currentQuestType)
        {
            onFinish.Call();
            return;
        }

        currentQuestType = questType;
        connectNotifier.Connect();
        if (currentPagingQuest.isInitialized)
        {
            currentPagingQuest.Refresh(Finish);
        }
        else
        {
            currentPagingQuest.Initialize(Finish);
        }

        void Finish()
        {
            connectNotifier.Disconnect();
            onFinish.Call();
        }
    }

    /// <param name="content">The quest.</param>
    /// <param name="onSuccess">Takes what it has brought, or nothing when there was nothing to ask for.</param>
    /// <param name="onFailure">It is no quest.</param>
    public void ReceiveReward(IQuestIconContent? content, Action<QuestReward?>? onSuccess, Action? onFailure)
    {
        QuestType questType = GetQuestType(content);
        if (content is not { isValid: true } || questType == QuestType.None)
        {
            onFailure.Call();
            return;
        }

        connectNotifier.Connect();
        GetPagingQuest(questType).ReceiveReward(content.questId, answer => Reflect(answer, false, onFinish => UpdateBadge(questType, onFinish), onSuccess));
    }

    /// <summary>Receives the rewards of all achieved quests of the current type.</summary>
    /// <param name="onFinish">Takes what they have brought, or nothing when there was none.</param>
    public void ReceiveAll(Action<QuestReward?>? onFinish)
    {
        connectNotifier.Connect();
        currentPagingQuest.ReceiveAllReward(answer => Reflect(answer, true, UpdateAllBadge, onFinish));
    }

    /// <inheritdoc cref="IPagingQuest.GetPaging"/>
    public void LoadData(float ratio, Action? onFinish) => currentPagingQuest.GetPaging(ratio, onFinish);

    public int GetQuestCount() => currentPagingQuest.totalCount;

    public IQuestIconContent GetIconContent(int index) => currentPagingQuest.GetContent(index);

    public int GetQuestBadge(QuestType questType) => m_BadgeDictionary.GetValueOrDefault(questType);

    /// <summary>The player has seen the new ones.</summary>
    public void DropNew(Action? onFinish) => m_PagingChallengeQuest.DropNew(() => m_PagingDailyQuest.DropNew(onFinish));

    protected override void OnDestroy()
    {
        m_PagingChallengeQuest.Release();
        m_PagingDailyQuest.Release();
    }

    private static QuestType GetQuestType(IQuestIconContent? content) => content switch
    {
        DailyQuestIconContent => QuestType.Daily,
        ChallengeQuestIconContent => QuestType.Challenge,
        EventQuestIconContent => QuestType.Event,
        _ => QuestType.None,
    };

    /// <summary>Brings a receipt into the game's state. What waits for that is asked from the server at once, so that the next battle knows of it.</summary>
    private static void UpdateStatus(QuestReward reward, ReceiveRewardResponse answer, Action onFinish)
    {
        GameWork work = GameWork.instance!;
        if (answer.walkStone is { } walkStone)
        {
            work.ReflectWalkStone(walkStone);
        }

        if (answer.playerUpdates is { } updates)
        {
            BonusReceipt.Reflect(updates.hp, updates.mp, updates.gold, updates.vmp, updates.lvExp, reward.exp, answer.lvUp);
            work.treasureBoxKey = updates.treasureBoxKeyCount;
        }

        if (reward.itemWorks.Any(static item => item.isBattleEnable))
        {
            work.SetUpdateRequestOfPlayer();
        }

        work.SetUpdateRequestOfRevivalItem();
        work.SetUpdateRequestOfBadgeCount();
        GameWorkUpdater.GetPlayerPackage(onFinish, onFinish);
    }

    private IPagingQuest GetPagingQuest(QuestType questType) => questType switch
    {
        QuestType.Challenge => m_PagingChallengeQuest,
        QuestType.Daily => m_PagingDailyQuest,
        _ => m_PagingEventQuest,
    };

    private void Reflect(ReceiveRewardResponse? answer, bool ignoreFailure, Action<Action> updateBadges, Action<QuestReward?>? onFinish)
    {
        if (answer is null)
        {
            Finish(null);
            return;
        }

        QuestReward reward = QuestRewardFactory.ToQuestReward(answer, ignoreFailure);
        UpdateStatus(reward, answer, () => updateBadges(() =>
        {
            if (reward.isBagFull)
            {
                // What makes it larger may have been a reward as well.
                GameWorkUpdater.GetExpansionItemBoxItem(() => Finish(reward));
            }
            else
            {
                Finish(reward);
            }
        }));

        void Finish(QuestReward? result)
        {
            connectNotifier.Disconnect();
            onFinish.Call(result);
        }
    }

    private void UpdateAllBadge(Action onFinish) =>
        UpdateBadge(QuestType.Daily, () => UpdateBadge(QuestType.Challenge, () => UpdateBadge(QuestType.Event, onFinish)));

    private void UpdateBadge(QuestType questType, Action onFinish)
    {
        MyBadge.Filter filter = questType switch
        {
            QuestType.Challenge => MyBadge.Filter.ChallengeQuest,
            QuestType.Daily => MyBadge.Filter.DailyQuest,
            _ => MyBadge.Filter.EventQuest,
        };
        new MyBadge().BadgeCountGet(filter, count =>
        {
            m_BadgeDictionary[questType] = questType switch
            {
                QuestType.Challenge => count.challengeQuest,
                QuestType.Daily => count.dailyQuest,
                _ => count.eventQuest,
            };
            onFinish();
        });
    }
}
