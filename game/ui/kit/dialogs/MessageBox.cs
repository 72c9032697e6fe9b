using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>The game's dialog for whatever it has to tell or to ask: a title, a message, and one button or Yes and No.</summary>
public sealed partial class MessageBox : AnswerBox
{
    [Authored] private GameObject m_CloseButton = null!;

    public enum FinishType
    {
        Close = Answer.Ok,
        Yes = Answer.Yes,
        No = Answer.No,
    }

    protected override GameObject okButton => m_CloseButton;

    /// <param name="message">A text for the player, which may have text tags.</param>
    /// <param name="title">The same.</param>
    /// <param name="onClickClose">Runs at the press, before the box closes.</param>
    /// <param name="onClosed">Runs when the box is gone.</param>
    /// <param name="parameter"><see cref="DEFAULT_PARAMTER"/> when it is left out.</param>
    public static void Show(
        string message, string title, Action? onClickClose = null, Action<FinishType>? onClosed = null, Parameter? parameter = null) =>
        Show(message, title, false, [onClickClose, null, null], onClosed, parameter);

    /// <inheritdoc cref="Show(string, string, Action?, Action{FinishType}?, Parameter?)"/>
    public static void ShowYesNo(
        string message, string title, Action? onClickYes, Action? onClickNo, Action<FinishType>? onClosed = null, Parameter? parameter = null) =>
        Show(message, title, true, [null, onClickYes, onClickNo], onClosed, parameter);

    public void OnClickClose() => Decide(Answer.Ok);

    private static void Show(
        string message, string title, bool selectionMode, Action?[] actions, Action<FinishType>? onClosed, Parameter? parameter) =>
        Dialogs.LoadHoldingBackKey<MessageBox>(
            "Prefabs/UI/MessageBox", UIRoot.System, box => box.Setup(message, title, selectionMode, actions, onClosed, parameter ?? DEFAULT_PARAMTER));

    /// <summary>Gives a button another label than its template's.</summary>
    private static void OverrideLocalizeText(GameObject button, string? textId)
    {
        if (!string.IsNullOrEmpty(textId) && button.GetComponentInChildren<Localize>(true) is { } label)
        {
            label.id = textId;
        }
    }

    private void Setup(string message, string title, bool selectionMode, Action?[] actions, Action<FinishType>? onClosed, Parameter parameter)
    {
        if (parameter.angle != 0)
        {
            tweener.Transform.LocalRotation = Rotations.Euler(0, 0, parameter.angle);
        }

        OverrideLocalizeText(m_CloseButton, parameter.textIdClose);
        OverrideLocalizeText(yesButton, parameter.textIdYes);
        OverrideLocalizeText(noButton, parameter.textIdNo);
        Setup(message, title, selectionMode, actions, answer => onClosed.Call((FinishType)answer), parameter.block);
        Guard.Call(() => parameter.onBeginOpen.Call(this), this);
        SoundSetting.PlaySound(parameter.openSoundType);
        Open();
    }
}
