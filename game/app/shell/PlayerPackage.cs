/*
 * Refresh passes each mark to Start, which launches a request for those that are set, and the
 * requests report back through Finish or Fail. Two counters join them, so the caller gets one
 * callback after the last answer.
 */
using System;
using App.Work;
using Fwk.Core;

namespace App.General;

/// <summary>One refresh of everything in the game state that is marked as out of date.</summary>
internal sealed class PlayerPackage(Action? onSuccess, Action? onFailure)
{
    private int m_Started;
    private int m_Finished;
    private bool m_IsFailed;

    /// <summary>Starts all refreshes at once; without any it has succeeded already.</summary>
    public void Refresh()
    {
        GameWork.UpdateRequest marks = GameWork.instance!.GetUpdateRequest();
        Start(ref marks.walkStone, () => GameWorkUpdater.GetWalkStone(Finish));
        Start(ref marks.treasureBoxSlot, () => GameWorkUpdater.GetTreasureBoxSlot(Finish));
        Start(ref marks.revivalItem, () => GameWorkUpdater.GetRevivalItem(Finish));
        Start(ref marks.player, () => GameWorkUpdater.PutPlayer(Finish, Fail));
        Start(ref marks.magics, () => GameWorkUpdater.GetMagics(Finish));
        Start(ref marks.abnormal, () => GameWorkUpdater.GetAbnormal(Finish));
        Start(ref marks.blockBonus, () => GameWorkUpdater.GetBlockBonuses(Finish));
        Start(ref marks.badgeCount, () => GameWorkUpdater.GetBadgeCount(Finish));
        if (m_Started == 0)
        {
            onSuccess.Call();
        }
    }

    private void Start(ref bool mark, Action refresh)
    {
        if (mark)
        {
            // Lowered before the request goes out, so a mark set again meanwhile survives for the
            // next refresh.
            mark = false;
            m_Started++;
            refresh();
        }
    }

    private void Fail()
    {
        // Remembered only, since the other refreshes still run. If the player fails second of
        // three, the third answer triggers onFailure.
        m_IsFailed = true;
        Finish();
    }

    private void Finish()
    {
        // Relies on answers arriving after Refresh has started them all.
        if (++m_Finished == m_Started)
        {
            (m_IsFailed ? onFailure : onSuccess).Call();
        }
    }
}
