using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Battle;

// What the player is asked. Of a window only the first answer counts, until the controller has dealt with it and unlocks the view.
public sealed partial class View
{
    [Authored] private ContinueSetting m_ContinueSetting = null!;
    [Authored] private PauseSetting m_PauseSetting = null!;

    private Action? m_OnClickContinueNo;
    private Action? m_OnClickContinueYes;
    private bool m_Lock;

    /// <summary>The player wants to run away.</summary>
    public Action? onClickEscape { private get; set; }

    /// <summary>The pause menu opens, or closes.</summary>
    public Action<bool>? onPause { private get; set; }

    /// <summary>Lets the next answer count.</summary>
    public void Unlock() => m_Lock = false;

    public void ActivatePauseButton() => m_PauseSetting.SetInteractable(true);

    public void DeactivatePauseButton() => m_PauseSetting.SetInteractable(false);

    /// <summary>Closes the pause menu, if it is open, and the help that was opened from there.</summary>
    public void ClosePauseMenu()
    {
        if (m_PauseSetting.isOpen)
        {
            HelpWindow.Hide();
            OnClickResume();
        }
    }

    /// <summary>
    /// The fight is over: whatever keeps the back key lets go. Help may have been on its way when the menu closed; open, it would be left in place of
    /// the screen.
    /// </summary>
    public void Finish()
    {
        HelpWindow.Hide();
        m_PauseSetting.Lock(false);
    }

    public void OnClickSuspend()
    {
        m_PauseSetting.Activate(m_Model.playerUnit.currentHp > 0);
        onPause.Call(true);
    }

    public void OnClickResume()
    {
        m_PauseSetting.Deactivate();
        onPause.Call(false);
    }

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.Battle, null, null);

    public void OnClickEscape() => Answer(onClickEscape);

    public void OnClickContinueYes() => AnswerContinue(m_OnClickContinueYes);

    public void OnClickContinueNo() => AnswerContinue(m_OnClickContinueNo);

    /// <summary>Asks whether the player gets up again by an item.</summary>
    public void ActivateContinueWindow(ItemWork itemWork, Action? onClickContinueYes, Action? onClickContinueNo)
    {
        m_ContinueSetting.Fill(itemWork);
        OpenContinueWindow(onClickContinueYes, onClickContinueNo);
    }

    /// <summary>Asks whether the player gets up again for walk stones.</summary>
    /// <param name="count">How many there are.</param>
    /// <param name="cost">How many it takes.</param>
    /// <param name="onClickContinueYes">Answered with yes. The window stays until it is closed.</param>
    /// <param name="onClickContinueNo">Answered with no, or by the back key.</param>
    public void ActivateContinueWindow(long count, long cost, Action? onClickContinueYes, Action? onClickContinueNo)
    {
        m_ContinueSetting.Fill(count, cost);
        OpenContinueWindow(onClickContinueYes, onClickContinueNo);
    }

    public void DeactivateContinueWindow()
    {
        BackKey.instance?.Remove(GameObject);
        m_ContinueSetting.Close();
    }

    /// <summary>Asks whether the player buys walk stones, of which there are too few.</summary>
    public void ShowShopWindow(Action? onClickYes, Action? onClickNo, Action<MessageBox.FinishType>? onClosed)
    {
        bool wasLocked = m_PauseSetting.Lock(false);
        MessageBox.ShowYesNo(Texts.Get("BATTLE_LOSE_CONTINUE_NO_GEM"), Texts.Get("SYSTEM_DIALOG_CONTINUE"), onClickYes, onClickNo, type =>
        {
            LockAgain(wasLocked);
            onClosed.Call(type);
        });
    }

    /// <summary>Asks whether the player really runs away.</summary>
    public void ShowEscapeMessage(Action? onClickYes, Action? onClickNo, Action? onClosedYes, Action? onClosedNo)
    {
        bool wasLocked = m_PauseSetting.Lock(false);
        m_PauseSetting.SetShown(false);
        IconMessageBox.Show(Texts.Get("BATTLE_ESCAPE"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), () => Choose(onClickYes), () => Choose(onClickNo), type =>
            (type == IconMessageBox.FinishType.Yes ? onClosedYes : onClosedNo).Call());

        void Choose(Action? onClick)
        {
            LockAgain(wasLocked);
            m_PauseSetting.SetShown(true);
            onClick.Call();
        }
    }

    private void OpenContinueWindow(Action? onClickContinueYes, Action? onClickContinueNo)
    {
        (m_OnClickContinueYes, m_OnClickContinueNo) = (onClickContinueYes, onClickContinueNo);
        bool wasLocked = m_PauseSetting.Lock(false);
        BackKey.instance?.Push(GameObject, _ => Answer(m_OnClickContinueNo));
        HideTutorial();
        m_ContinueSetting.Open(() =>
        {
            ShowTutorial();
            LockAgain(wasLocked);
        });
    }

    private void AnswerContinue(Action? action)
    {
        if (!m_Lock)
        {
            BackKey.instance?.Remove(GameObject);
            Answer(action);
        }
    }

    private void Answer(Action? action)
    {
        if (!m_Lock)
        {
            m_Lock = true;
            action.Call();
        }
    }

    private void LockAgain(bool wasLocked)
    {
        if (wasLocked)
        {
            m_PauseSetting.Lock(true);
        }
    }
}
