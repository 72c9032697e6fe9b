using System;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Asks whether walk stones shall pay for what the player does from afar.</summary>
public sealed class RemoteCautionDialog : Dialog
{
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;

    private Action? m_OnClickYes;
    private Action? m_OnClickNo;

    /// <param name="onClickYes">Runs when the player agrees.</param>
    /// <param name="onClickNo">Runs when he doesn't, which the back key means too.</param>
    public static void Show(Action? onClickYes, Action? onClickNo = null) =>
        Dialogs.LoadHoldingBackKey<RemoteCautionDialog>($"Prefabs/UI/{nameof(RemoteCautionDialog)}", UIRoot.System, dialog => dialog.Setup(onClickYes, onClickNo));

    public void OnClickYes() => TryAction(m_OnClickYes);

    public void OnClickNo() => TryAction(m_OnClickNo);

    protected override void Activate() => SetButtonsActive(true);

    protected override void Deactivate() => SetButtonsActive(false);

    private void Setup(Action? onClickYes, Action? onClickNo)
    {
        (m_OnClickYes, m_OnClickNo) = (onClickYes, onClickNo);
        BackKey.instance?.Push(GameObject, _ => OnClickNo());
        PlayDelaySound(SoundSetting.Type.Info);
        SoundSetting.PlaySound(SoundSetting.Type.Open);
        Open();
    }

    private void SetButtonsActive(bool value)
    {
        m_YesButton.SetActive(value);
        m_NoButton.SetActive(value);
    }
}
