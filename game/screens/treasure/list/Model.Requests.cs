using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using App.General;
using App.Network.Entity.TreasureBox;
using App.Network.Service.My;
using App.Work;
using Engine;
using Payment = App.Network.Entity.TreasureBox.TreasureBoxOpening;

namespace App.Sequence.TreasureBox;

// What the player does with his chests. Each operation counts as connecting until it calls back.
public sealed partial class Model
{
    private const int TREASUREBOX_OPEN_MAX_NUM = 1024;

    /// <param name="boxWork">Its chest.</param>
    /// <param name="useKey">Opens it before its time.</param>
    /// <param name="useWalkStone">The same, for so many at most.</param>
    /// <param name="onSuccess">Takes what was in it, and whether walk stones and keys were taken.</param>
    /// <param name="onFailure">Nothing was taken.</param>
    public void OpenTreasreBox(
        TreasureBoxWork boxWork, bool useKey, int useWalkStone, Action<List<OpenResult>, bool, bool> onSuccess, Action<MyTreasureBoxes.OpenPostErrorStatus> onFailure)
    {
        connectNotifier.Connect();
        (int keys, long stones) = (treasureBoxKey, walkStone);
        new MyTreasureBoxes().OpenPost(
            boxWork.uniqId,
            new Payment { useKey = useKey, useWalkStone = useWalkStone },
            answer =>
            {
                OpenResult result = new(
                    boxWork.treasureBoxTypeId, answer.items.Select(static item => new OpenResult.Item(item.id, item.count, item.destroyedCount, item.isNew, item.presentBox)));
                MarkAsOutOfDate();
                TreasureBoxOpening.Model.UpdateItemNewFlags(result.itemList, () => RefreshPurse(useKey, useWalkStone > 0, () =>
                {
                    connectNotifier.Disconnect();
                    onSuccess([result], walkStone != stones, treasureBoxKey != keys);
                }));
            },
            status =>
            {
                if (status == MyTreasureBoxes.OpenPostErrorStatus.ExtinctionTreasureBox)
                {
                    Forget(boxWork);
                }

                connectNotifier.Disconnect();
                onFailure(status);
            });
    }

    /// <summary>Opens all chests whose time is over, one after the other. One that can't be opened is passed over.</summary>
    public void OpenAllTreasureBoxes(Action<List<OpenResult>> onSuccess, Action onFailure)
    {
        connectNotifier.Connect();
        StartRoutine(OpenAll(results =>
        {
            connectNotifier.Disconnect();
            if (results.Count > 0)
            {
                onSuccess(results);
            }
            else
            {
                onFailure();
            }
        }));
    }

    /// <summary>Starts the time of a chest on ice where it lies.</summary>
    public void ThawSlot(TreasureBoxWork box, int useWalkStone, Action onSuccess)
    {
        connectNotifier.Connect();
        new MyTreasureBoxes().UnfreezePost(
            box.uniqId,
            new TreasureBoxUnfreezing { useWalkStone = useWalkStone },
            _ => RefreshPurse(false, useWalkStone > 0, () => RemoveTreasureBox(box, () => Finish(onSuccess))));
    }

    /// <summary>Brings a chest from the ice to a free place among those in hand.</summary>
    public void MoveToThawedSlot(TreasureBoxWork box, Action onSuccess, Action<MyTreasureBoxes.MoveErrorStatus> onFailure)
    {
        connectNotifier.Connect();
        new MyTreasureBoxes().Move(
            box.uniqId,
            _ => RemoveTreasureBox(box, () => Finish(onSuccess)),
            status => Finish(() => onFailure(status)));
    }

    /// <summary>Something for the next battle may have come out, or a chest key.</summary>
    private static void MarkAsOutOfDate()
    {
        GameWork.instance?.SetUpdateRequestOfBadgeCount();
        GameWork.instance?.SetUpdateRequestOfRevivalItem();
        GameWork.instance?.SetUpdateRequestOfPlayer();
    }

    /// <summary>Asks what the player has left of what he paid with.</summary>
    private static void RefreshPurse(bool keys, bool walkStones, Action onFinish)
    {
        if (keys)
        {
            GameWorkUpdater.GetPlayer(RefreshStones, RefreshStones);
        }
        else
        {
            RefreshStones();
        }

        void RefreshStones()
        {
            if (walkStones)
            {
                GameWorkUpdater.GetWalkStone(onFinish);
            }
            else
            {
                onFinish();
            }
        }
    }

    private void Finish(Action callback)
    {
        connectNotifier.Disconnect();
        callback();
    }

    /// <summary>A chest that is gone isn't opened again with the others.</summary>
    private void Forget(TreasureBoxWork box) => m_TreasureBoxSlotDictionary.Values.FirstOrDefault(slot => slot.boxWork == box)?.boxWork = null;

    private IEnumerator OpenAll(Action<List<OpenResult>> onFinish)
    {
        List<OpenResult> results = [];
        TreasureBoxWork[] boxes = [.. m_TreasureBoxSlotDictionary.Values.Where(static slot => slot.IsEnableOpenTreasureBox())
            .Select(static slot => slot.boxWork!).Take(TREASUREBOX_OPEN_MAX_NUM)];
        foreach (TreasureBoxWork box in boxes)
        {
            bool isAnswered = false;
            OpenTreasreBox(
                box,
                false,
                0,
                (opened, _, _) =>
                {
                    results.AddRange(opened);
                    isAnswered = true;
                },
                _ => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
        }

        onFinish(results);
    }

    /// <summary>Loads the list anew when a chest has left it. What comes after the chest moves up; if more than that has changed, all is laid out anew.</summary>
    private void RemoveTreasureBox(TreasureBoxWork boxWork, Action onFinish)
    {
        m_PagingRequest.Refresh((response, totalCount) =>
        {
            if (IsDestroyed)
            {
                return;
            }

            int index = m_CurrentIconContentList.FindIndex(place => place.treasureBoxSlotWork?.boxWork == boxWork);
            if (index >= 0 && totalCount == currentSlotCount - 1)
            {
                m_CurrentIconContentList.RemoveAt(index);
                SetUpSlots(response.slots, 0);
                SetListInfo(response.listInfo);
            }
            else
            {
                SetUpList(response, totalCount);
            }

            onFinish();
        });
    }
}
