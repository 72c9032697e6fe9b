using System;
using System.Globalization;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>Points or walk stones were missing for something: offers to pay with walk stones. There is at most one, which shows the latest shortage.</summary>
public sealed class RemoteRequireWalkStoneDialog : Dialog
{
    /// <summary>A dialog is on its way or there, and has no answer yet.</summary>
    private static DialogRequest s_Request = new();
    private static RemoteRequireWalkStoneDialog? s_Dialog;

    [Authored] private GameObject m_WalkStoneButtonRoot = null!;
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private Button m_WalkStoneButton = null!;
    [Authored] private Text m_ShortageText = null!;
    [Authored] private Text m_CurrentWalkStoneText = null!;
    [Authored] private Text m_RequiredWalkStoneText = null!;
    [Authored] private Text m_ByWalkStoneText = null!;
    [Authored] private Color m_ShortageColor;

    private Color m_NormalColor;
    private Action? m_OnClickWalkStone;
    private Action? m_OnClickClose;

    /// <summary>It was hidden before it came.</summary>
    private bool m_IsLate;

    public enum Mode
    {
        Remote = 0,
        Reset = 1,
    }

    /// <param name="currentVMP">The player's points.</param>
    /// <param name="currentWalkStone">His walk stones.</param>
    /// <param name="requiredVMP">What it costs in points.</param>
    /// <param name="requiredWalkStone">What it costs in walk stones.</param>
    /// <param name="mode">What he wanted to do.</param>
    /// <param name="walkStone">He wanted to pay with walk stones already.</param>
    /// <param name="onClickWalkStone">Does it for walk stones.</param>
    /// <param name="onClickClose">Runs when he leaves it at that.</param>
    public static void Show(
        int currentVMP, long currentWalkStone, int requiredVMP, long requiredWalkStone, Mode mode, bool walkStone, Action? onClickWalkStone, Action? onClickClose)
    {
        if (s_Request.isPending)
        {
            s_Dialog?.Fill(currentWalkStone, requiredVMP, requiredWalkStone, mode, walkStone, onClickWalkStone, onClickClose);
            return;
        }

        DialogRequest request = s_Request;
        request.isPending = true;
        Dialogs.Load<RemoteRequireWalkStoneDialog>(
            $"Prefabs/UI/{nameof(RemoteRequireWalkStoneDialog)}",
            UIRoot.System,
            dialog =>
            {
                if (request != s_Request)
                {
                    dialog.m_IsLate = true;
                    dialog.GameObject.Destroy();
                    return;
                }

                s_Dialog = dialog;
                dialog.Fill(currentWalkStone, requiredVMP, requiredWalkStone, mode, walkStone, onClickWalkStone, onClickClose);
                dialog.Begin();
            },
            () => request.isPending = false,
            BackKey.Hold());
    }

    /// <summary>Closes the dialog without an answer, or the one that is still on its way.</summary>
    public static void Hide()
    {
        s_Request = new DialogRequest();
        s_Dialog?.TryAction(null);
        s_Dialog = null;
    }

    public void OnClickWalkStone() => Answer(m_OnClickWalkStone);

    public void OnClickClose() => Answer(m_OnClickClose);

    protected override void OnCreate()
    {
        base.OnCreate();
        m_NormalColor = m_RequiredWalkStoneText.Color;
    }

    protected override void OnDestroy()
    {
        if (!isDecided && !m_IsLate)
        {
            Forget();
        }

        base.OnDestroy();
    }

    protected override void Activate() => SetButtonsActive(true);

    protected override void Deactivate() => SetButtonsActive(false);

    private static void Forget() => (s_Request.isPending, s_Dialog) = (false, null);

    private void Answer(Action? action)
    {
        if (!isDecided)
        {
            Forget();
            TryAction(action);
        }
    }

    private void Begin()
    {
        BackKey.instance?.Push(GameObject, _ => OnClickClose());
        PlayDelaySound(SoundSetting.Type.Info);
        SoundSetting.PlaySound(SoundSetting.Type.Open);
        Open();
    }

    private void Fill(long currentWalkStone, int requiredVMP, long requiredWalkStone, Mode mode, bool walkStone, Action? onClickWalkStone, Action? onClickClose)
    {
        (m_OnClickWalkStone, m_OnClickClose) = (onClickWalkStone, onClickClose);
        (string shortageId, long required) = walkStone ? ("REMOTE_MODE_SHORT_GEM", requiredWalkStone) : ("REMOTE_MODE_SHORT_VMP", requiredVMP);
        m_ByWalkStoneText.Content = TextTag.Replace(m_ByWalkStoneText, Texts.Get(mode == Mode.Reset ? "REMOTE_MODE_RESET_GEM" : "REMOTE_MODE_OPEN_GEM"));
        m_ShortageText.Content = TextTag.Replace(m_ShortageText, Texts.Get(shortageId, required));
        m_CurrentWalkStoneText.Content = currentWalkStone.ToString(CultureInfo.InvariantCulture);
        m_RequiredWalkStoneText.Content = requiredWalkStone.ToString(CultureInfo.InvariantCulture);

        bool isEnough = currentWalkStone >= requiredWalkStone;
        m_WalkStoneButton.Interactable = isEnough;
        m_RequiredWalkStoneText.Color = isEnough ? m_NormalColor : m_ShortageColor;
    }

    private void SetButtonsActive(bool value)
    {
        m_WalkStoneButtonRoot.SetActive(value);
        m_CloseButton.SetActive(value);
    }
}
