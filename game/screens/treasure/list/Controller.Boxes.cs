/*
 * Carries a chest from the tap or drag to its opening or its move, by way of windows, payment and
 * requests to the model. m_State guards each step: ShowWindow enters ShowTreasureBoxWindow, the
 * answers are accepted only in fitting states, and Leave bars further input while a request runs.
 * Each outcome then either leaves for the opening screen or returns to the list through RestoreTab
 * or Reload. The model's connecting flag keeps a second request from starting beside the first.
 */
using System;
using App.Network.Service.My;
using App.Sequence.PurchaseShop;
using App.Work;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.TreasureBox;

// Ways to get at a chest: with time, keys or walk stones, or by a free place.
public sealed partial class Controller
{
    private void ShowOpenWindow(TreasureBoxSlotWork slot) => ShowWindow(() =>
        m_View.ShowOpenBoxWindow(slot, () => OnClickOpenByWalkStone(slot), () => OnClickOpenByKey(slot), OnCloseWindow));

    private void ShowFreeThawWindow(TreasureBoxSlotWork slot) => ShowWindow(() =>
        m_View.ShowFreeThawWindow(slot, true, () => OnClickFreeThaw(slot), () => OnClickOpenByWalkStone(slot), () => OnClickOpenByKey(slot), OnCloseWindow));

    /// <summary>
    /// The slot's id goes along to the shop, so that the place bought there can be used for this
    /// chest.
    /// </summary>
    private void ShowThawSlotByGemWindow(TreasureBoxSlotWork slot, bool isShowExtinctionTime) => ShowWindow(() => m_View.ShowThawSlotByGemWindow(
        slot, isShowExtinctionTime, () => GoToSlotShop(slot.uniqId), () => OnClickOpenByWalkStone(slot), () => OnClickOpenByKey(slot), OnCloseWindow));

    /// <summary>
    /// The state is set before the window is shown, since the window's answers check for it. If the
    /// list isn't free, nothing is shown and the state stays.
    /// </summary>
    private void ShowWindow(Action show)
    {
        if (isListFree)
        {
            m_State = State.ShowTreasureBoxWindow;
            show();
        }
    }

    /// <summary>One that closes slowly finds its answer under way.</summary>
    private void OnCloseWindow()
    {
        // An answer may have moved the state on to End or ThawingTreasureBox; restoring the tab
        // then would free the list in the middle of a request.
        if (m_State == State.ShowTreasureBoxWindow)
        {
            RestoreTab();
        }
    }

    private void OnClickOpenByWalkStone(TreasureBoxSlotWork slot)
    {
        if (m_Model.connecting || m_State != State.ShowTreasureBoxWindow)
        {
            return;
        }

        // Worked out at the press and not when the window opened, so it is the price at this
        // moment that is checked and sent.
        int price = m_Model.GetRequiredWalkStoneToOpen(slot);
        PayWithWalkStone(price, () => Open(slot, false, price, "TREASURE_CHEST_NON_USE_GEM"));
    }

    private void OnClickOpenByKey(TreasureBoxSlotWork slot)
    {
        if (!m_Model.connecting && m_State == State.ShowTreasureBoxWindow && m_Model.isExistKeys)
        {
            Open(slot, true, 0, "TREASURE_CHEST_NON_USE_KEY");
        }
    }

    /// <summary>
    /// Opens without payment. The empty text also tells Open that there is nothing to explain
    /// afterwards.
    /// </summary>
    private void OpenTreasureBox(TreasureBoxSlotWork slot)
    {
        if (m_State is State.UnlockMode or State.ShowTreasureBoxWindow)
        {
            Open(slot, false, 0, "");
        }
    }

    /// <param name="slot">Where the chest is.</param>
    /// <param name="useKey">Opens it before its time.</param>
    /// <param name="useWalkStone">The same, for so many.</param>
    /// <param name="saved">The text that tells him, should nothing be taken from him; empty when he pays nothing.</param>
    private void Open(TreasureBoxSlotWork slot, bool useKey, int useWalkStone, string saved)
    {
        if (slot.boxWork is not { } box)
        {
            return;
        }

        // Comes before the request, so that taps, drags and tab changes find the list taken until
        // an answer arrives.
        Leave(State.End);
        m_Model.OpenTreasreBox(
            box,
            useKey,
            useWalkStone,
            (results, usedWalkStone, usedKey) =>
            {
                // The model compares the purse before and after. If a price of 30 was offered but
                // the walk stones stay at 100, nothing was used, and the notice says so before the
                // results are shown.
                if (saved.Length == 0 || usedWalkStone || usedKey)
                {
                    onGoToTreasureBoxOpening.Call(results);
                }
                else
                {
                    m_View.ShowNotice(saved, () => onGoToTreasureBoxOpening.Call(results));
                }
            },
            status =>
            {
                if (status == MyTreasureBoxes.OpenPostErrorStatus.ExtinctionTreasureBox)
                {
                    ShowExtinctionSlot();
                }
                else if (saved.Length > 0 && slot.IsEnableOpenTreasureBox())
                {
                    // The payment failed but the time has run out meanwhile, so the chest can be
                    // opened for nothing. The tab is restored first because OpenTreasureBox
                    // refuses in State.End. That second try has an empty text, so another failure
                    // ends in Reload and doesn't come back here.
                    RestoreTab();
                    m_View.ShowNotice(saved, () => OpenTreasureBox(slot));
                }
                else
                {
                    // Its time isn't over, or the price has changed: the player sees both now.
                    Reload();
                }
            });
    }

    private void OnClickGetAll()
    {
        if (isListFree && m_State == State.UnlockMode)
        {
            Leave(State.End);
            // The failure callback comes when no chest at all could be opened; if some could,
            // their results are shown.
            m_Model.OpenAllTreasureBoxes(results => onGoToTreasureBoxOpening.Call(results), () => Reload());
        }
    }

    private void OnClickFreeThaw(TreasureBoxSlotWork slot)
    {
        // Reached from the window and from a successful drag, hence the two states: a drag starts
        // in LockMode, without a window.
        if (m_State is not (State.LockMode or State.ShowTreasureBoxWindow) || m_Model.connecting || !m_Model.canMoveTreasureBox || slot.boxWork is not { } box)
        {
            return;
        }

        // This state also makes isBackable false and stops the reload for lost chests, as the move
        // loads the list itself.
        Leave(State.ThawingTreasureBox);
        IDisposable backKey = Owns(BackKey.Hold());
        // The request goes out from the animation's callback; the back key stays held until either
        // answer has come.
        m_View.StartExtinctionAnimation(slot, () => m_Model.MoveToThawedSlot(
            box,
            () =>
            {
                backKey.Dispose();
                RestoreTab();
                m_View.SuccessMoveToThawedSlot(slot);
            },
            _ =>
            {
                backKey.Dispose();
                // The explanation must wait for the reload, because it looks the slot up in the
                // fresh list.
                Reload(() => ExplainFailedMove(slot));
            }));
    }

    /// <summary>Lets a chest thaw where it lies, for walk stones. So far no window offers that.</summary>
    public void OnClickThawSlot(TreasureBoxSlotWork slot)
    {
        if (!m_Model.connecting && m_State == State.ShowTreasureBoxWindow && slot.boxWork is { } box)
        {
            int price = m_Model.GetRequiredWalkStoneToThaw();
            PayWithWalkStone(price, () => m_Model.ThawSlot(box, price, () => m_View.Refresh(true)));
        }
    }

    /// <summary>Who has too few is shown where there are more.</summary>
    private void PayWithWalkStone(int price, Action pay)
    {
        // Having exactly the price is enough: with a price of 50, 49 leads to the warning and 50
        // pays.
        if (m_Model.walkStone < price)
        {
            m_View.ShowWarningShortWalkStone(() => OnGoToPurchaseShop(Objective.WalkStone));
        }
        else
        {
            pay();
        }
    }

    /// <summary>The server doesn't say whether the chest is gone or its place.</summary>
    private void ExplainFailedMove(TreasureBoxSlotWork slot)
    {
        // Still listed means that the chest is there, so the window offers other ways to it.
        // Reload has restored the tab by now, without which ShowWindow would do nothing.
        if (m_Model.IsListed(slot))
        {
            ShowThawSlotByGemWindow(slot, true);
        }
        else
        {
            m_View.ShowWarningExtinctionSlot();
        }
    }

    private void OnFailDraggedTreasureBox(TreasureBoxSlotWork slot, View.DroppedFailStatus failStatus)
    {
        // This branch needs no check of the list, as ShowWindow makes it.
        if (failStatus == View.DroppedFailStatus.CantMoveTreasureBox)
        {
            ShowThawSlotByGemWindow(slot, false);
        }
        else if (failStatus == View.DroppedFailStatus.ExtinctionTreasureBox && isListFree)
        {
            ShowExtinctionSlot();
        }
    }
}
