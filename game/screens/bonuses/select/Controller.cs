/*
 * Turns a tap on one of three rewards into a single request. Setup binds the view's taps to
 * Choose, which remembers the type and has the model post it. The answer then runs onGoToHome,
 * which should be set before Setup makes taps possible.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.SelectBlockBonus;

/// <summary>Sends the first choice, and no other.</summary>
public sealed class Controller : Component
{
    private Model m_Model = null!;
    private State m_State = State.Init;
    private SelectBonusType m_SelectBonusType = SelectBonusType.NONE;
    /// <summary>
    /// Set by the answer, not by the tap, so a choice that was never answered leaves no entry in
    /// the log.
    /// </summary>
    private bool m_IsReceived;

    private enum State
    {
        Init = 0,
        End = 1,
    }

    public enum SelectBonusType
    {
        VMP = 0,
        Gold = 1,
        EXP = 2,
        NONE = 3,
    }

    public SelectBonusType selectBonusType => m_SelectBonusType;

    /// <summary>Takes the next bonus that waits, or nothing.</summary>
    public Action<NotReceivedBlockBonusWork?>? onGoToHome { private get; set; }

    public void Setup(Model model, View view)
    {
        m_Model = model;
        view.onClickVMP = () => Choose(SelectBonusType.VMP, "vmp");
        view.onClickGold = () => Choose(SelectBonusType.Gold, "gold");
        view.onClickEXP = () => Choose(SelectBonusType.EXP, "lv_exp");
        Enabled = true;
    }

    /// <summary>Tells what the choice has brought, once the map is back.</summary>
    public void AddLog()
    {
        if (!m_IsReceived || AcquisitionLogManager.instance is not { } log)
        {
            return;
        }

        // The amounts are those of the bonus on offer. A choice of EXP writes no entry here.
        if (m_SelectBonusType == SelectBonusType.VMP)
        {
            log.AddVmp(m_Model.VMPValue);
        }
        else if (m_SelectBonusType == SelectBonusType.Gold)
        {
            log.AddGold(m_Model.GoldValue);
        }
    }

    protected override void OnCreate() => Enabled = false;

    private void Choose(SelectBonusType type, string bonusType)
    {
        // The state never returns to Init, so every tap after the first is ignored, even while the
        // answer is still awaited.
        if (m_State != State.Init)
        {
            return;
        }

        (m_State, m_SelectBonusType) = (State.End, type);

        // The way back is the answer's.
        Owns(BackKey.Hold());
        m_Model.Receive(bonusType, next =>
        {
            // Must be set before the callback, which leaves the screen and so leads to AddLog.
            m_IsReceived = true;
            onGoToHome.Call(next);
        });
    }
}
