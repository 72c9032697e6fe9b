/*
 * Asks a Yes or No question through the shared AnswerBox, which gets the texts, the actions and
 * the OK button's object from here. The answer comes back as a FinishType, whose values equal
 * those of Answer.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>A question with a picture.</summary>
public sealed class IconMessageBox : AnswerBox
{
    [Authored] private GameObject m_OkButton = null!;

    public enum FinishType
    {
        Ok = Answer.Ok,
        Yes = Answer.Yes,
        No = Answer.No,
    }

    protected override GameObject okButton => m_OkButton;

    public static void Show(string message, string title, Action? onClickYes, Action? onClickNo, Action<FinishType>? onClosed = null) =>
        Dialogs.LoadHoldingBackKey<IconMessageBox>("Prefabs/UI/IconMessageBox", UIRoot.Foreground, box =>
        {
            // The actions stand in the order OK, Yes, No. OK has none, as the box is set up for a
            // choice.
            box.Setup(message, title, true, [null, onClickYes, onClickNo], answer => onClosed.Call((FinishType)answer), true);
            SoundSetting.PlaySound(SoundSetting.Type.Popup);
            box.Open();
        });

    public void OnClickOk() => Decide(Answer.Ok);
}
