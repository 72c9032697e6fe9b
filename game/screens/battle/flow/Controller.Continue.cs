using System;
using App.UI;
using Fwk.Scene;

namespace App.Sequence.Battle;

// The player is down, and can get up again: by an item, for walk stones, or for those that the shop sells.
public sealed partial class Controller
{
    private void OfferRevivalItem()
    {
        if (m_Model.GetRevivalItemWork() is not { bagCount: > 0 } item)
        {
            m_Phase = Phase.BeginContinue1;
            return;
        }

        m_Phase = Phase.WaitContinue0;
        m_View.ActivateContinueWindow(item, () => Continue(true), GiveUp);
    }

    private void OfferWalkStones()
    {
        long cost = m_Model.GetWalkStoneCountForContinue();
        if (m_Model.GetWalkStoneCount() < cost)
        {
            m_Phase = Phase.BeginContinue2;
            return;
        }

        m_Phase = Phase.WaitContinue1;
        m_View.ActivateContinueWindow(m_Model.GetWalkStoneCount(), cost, () => Continue(false), GiveUp);
    }

    private void OfferShop()
    {
        m_Phase = Phase.WaitContinue2;
        m_View.ShowShopWindow(
            () =>
            {
                m_Model.ReflectPlayerStatus();
                m_Phase = Phase.None;
            },
            ReportLoss,
            type =>
            {
                if (type == MessageBox.FinishType.Yes)
                {
                    OnFinishForPurchaseShop();
                }
            });
    }

    /// <summary>The back key waits for the answer: it would let the window be answered again, and the player pay twice.</summary>
    private void Continue(bool byItem)
    {
        IDisposable backKey = Owns(BackKey.Hold());
        m_Model.Continue(
            true,
            () =>
            {
                backKey.Dispose();
                Revive(byItem);
            },
            () =>
            {
                backKey.Dispose();
                RefuseContinue();
            });
    }

    private void Revive(bool byItem)
    {
        PlayBgm(m_BgmSoundId);
        PlaySe(SoundNameOfRevive);
        if (byItem)
        {
            m_Model.ReviveByRevivalItem();
        }
        else
        {
            m_Model.ReviveWalkStone();
        }

        m_Stage.ResetResult();
        m_View.DeactivateContinueWindow();
        m_View.ActivateView();
        m_View.ActivateMagicSelectorAndPocket();
        m_View.SetPlayerStatus();
        m_View.SetPlayerEfficacyIcon();
        m_View.SetMonsterEfficacyIcon();
        m_View.SetMagicSelectorSealed();
        m_View.SetPocketSealed();
        m_View.Unlock();
        m_Phase = Phase.Battle;
    }

    /// <summary>The server doesn't let the player go on: what he pays with isn't there any more.</summary>
    private void RefuseContinue()
    {
        m_View.DeactivateContinueWindow();
        m_View.Unlock();
        m_Phase = Phase.BeginContinue2;
    }

    private void GiveUp()
    {
        ReportLoss();
        m_View.DeactivateContinueWindow();
        m_View.Unlock();
    }

    private void ReportLoss()
    {
        m_Phase = Phase.None;
        m_Model.Lose(OnPlayerLose);
    }
}
