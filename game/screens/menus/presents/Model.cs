using System;
using System.Collections.Generic;
using App.General;
using App.Network.Service.My;
using App.Work;
using Engine;
using Entity = App.Network.Entity.PresentBox;

namespace App.Sequence.PresentBox;

/// <summary>The presents that wait for the player, as many as one page of the server has.</summary>
public sealed class Model : Component
{
    /// <summary>The length of the page.</summary>
    private const int MAX_PAGING = 99;

    /// <summary>By their ids, also those that have left the list since: an answer may still tell of them.</summary>
    private readonly Dictionary<string, PresentWork> m_PresentWorkDictionary = [];
    private PresentWork[] m_PresentWorks = [];

    public bool ready { get; private set; }

    public Sort sort { get; private set; }

    public int maxPresentBoxCount => m_PresentWorks.Length;

    public ConnectNotifier requests { get; } = new();

    public static MyPresentBoxes.Sort Convert(Sort sort) => sort switch
    {
        Sort.Walkstone => MyPresentBoxes.Sort.Walk_stone,
        Sort.TreasureBoxKey => MyPresentBoxes.Sort.Treasure_box_key,
        Sort.Item => MyPresentBoxes.Sort.Item,
        _ => MyPresentBoxes.Sort.New,
    };

    public void Setup() => ConnectPresentBoxes(() => ready = true);

    public PresentWork GetPresentWork(int index) => m_PresentWorks[index];

    public void ConnectPresentBoxes(Action onFinish)
    {
        requests.Connect();
        new MyPresentBoxes().GetPaging(
            Convert(sort),
            (presents, totalCount) =>
            {
                Reflect(presents, Math.Min(totalCount, MAX_PAGING));
                onFinish();
                requests.Disconnect();
            },
            MAX_PAGING,
            0);
    }

    public void ChangeSort(Sort sort, Action onFinish)
    {
        if (sort == this.sort)
        {
            onFinish();
            return;
        }

        this.sort = sort;
        ConnectPresentBoxes(onFinish);
    }

    /// <summary>Asks for all that are listed.</summary>
    public void ReceivePresents(Action<List<PresentWork>> onFinish) => ReceivePresents(
        Array.ConvertAll(Array.FindAll(m_PresentWorks, static work => work is { isActive: true, isReceived: false }), static work => work.id),
        onFinish);

    /// <param name="ids">Of the presents to ask for.</param>
    /// <param name="onFinish">Takes those that the server has told of, received or not.</param>
    public void ReceivePresents(string[] ids, Action<List<PresentWork>> onFinish)
    {
        requests.Connect();
        new MyPresentBoxes().ReceivePost(ids, results =>
        {
            GameWork.instance?.SetUpdateRequestOfBadgeCount();
            GameWork.instance?.SetUpdateRequestOfRevivalItem();
            List<PresentWork> works = Reflect(results);
            if (works is [{ failureReason: ReceiveFailureReason.Inventory }])
            {
                // The player is asked whether he wants a larger bag, which he may pay with what he has just received.
                GameWorkUpdater.GetExpansionItemBoxItem(() => GameWorkUpdater.GetWalkStone(Finish));
            }
            else
            {
                Finish();
            }

            void Finish()
            {
                onFinish(works);
                requests.Disconnect();
            }
        });
    }

    private void Reflect(Entity.PresentBox[] presents, int count)
    {
        m_PresentWorks = new PresentWork[count];
        for (int i = 0; i < count; i++)
        {
            m_PresentWorks[i] = new PresentWork();
            if (i < presents.Length)
            {
                m_PresentWorks[i].Setup(presents[i]);
                m_PresentWorkDictionary[presents[i].id] = m_PresentWorks[i];
            }
        }
    }

    /// <summary>What the player owns is asked for anew by the map, as far as it has changed.</summary>
    private List<PresentWork> Reflect(Entity.ReceiveResult[] results)
    {
        List<PresentWork> works = [];
        foreach (Entity.ReceiveResult result in results)
        {
            if (result.presentBox is not { } present)
            {
                continue;
            }

            if (m_PresentWorkDictionary.TryGetValue(present.id, out PresentWork? work))
            {
                work.isReceived |= result.isReceived;
                work.SetReceivedFailure(result.isReceived ? ReceiveFailureReason.None : result.failureReason);
                works.Add(work);
            }

            if (present.treasureBoxKeyCount > 0 || work is { itemWork.isBattleEnable: true })
            {
                GameWork.instance?.SetUpdateRequestOfPlayer();
            }

            if (present.freeWalkStoneCount > 0)
            {
                GameWork.instance?.SetUpdateRequestOfWalkStone();
            }
        }

        return works;
    }
}
