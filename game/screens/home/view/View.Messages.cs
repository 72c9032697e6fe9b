/*
 * Puts up the home screen's message boxes, with text ids looked up through Texts.Get. Show serves
 * boxes where it only matters that they were closed, AskForPermission those where the caller wants
 * to know how, and the question about going back to the title passes separate actions for yes and
 * no.
 */
using System;
using App.UI;
using Fwk.Core;

namespace App.Sequence.Home;

public sealed partial class View
{
    private const string Attention = "SYSTEM_DIALOG_ATTENTION";

    public void ShowMessageForTutorial1(Action? onClosed) => Show("TUTORIAL_TIP_1", "TUTORIAL_CAPTION_1", onClosed, MessageBox.WARNING_PARAMETER);

    public void ShowMessageForTutorial2(Action? onClosed) => Show("TUTORIAL_TIP_2", "TUTORIAL_CAPTION_2", onClosed, MessageBox.WARNING_PARAMETER);

    /// <summary>
    /// The id is a key for Texts.Get: changing its spelling here alone would ask for another text.
    /// </summary>
    public void ShowMessageForPermissionRationaleOfCamera(Action? onClosed) => Show("PERMISSIOIN_CAPTION_CAMERA", Attention, onClosed);

    public void ShowMessageForPermissionRationaleOfLocation(Action? onClosed) => Show("PERMISSIOIN_CAPTION_GPS", Attention, onClosed);

    public void ShowMessageForPermissionOfCamera(Action<MessageBox.FinishType>? onClosed) => AskForPermission("AR_SETTING_ANDROID_CAMERA", onClosed);

    public void ShowMessageForPermissionOfLocation(Action<MessageBox.FinishType>? onClosed) => AskForPermission("SYSTEM_SETTING_ANDROID_GPS", onClosed);

    public void ShowMessageForBackToTitle(Action? onClickYes, Action? onClickNo) =>
        MessageBox.ShowYesNo(Texts.Get("SYSTEM_BACK_TO_TITLE"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), onClickYes, onClickNo);

    /// <summary>
    /// Drops the finish type that MessageBox reports, so onClosed can't tell in which way the box
    /// was closed.
    /// </summary>
    private static void Show(string textId, string captionId, Action? onClosed, MessageBox.Parameter? parameter = null) =>
        MessageBox.Show(Texts.Get(textId), Texts.Get(captionId), null, _ => onClosed.Call(), parameter);

    /// <summary>
    /// No action is set for either button; the answer reaches the caller only as the FinishType
    /// given to onClosed.
    /// </summary>
    private static void AskForPermission(string textId, Action<MessageBox.FinishType>? onClosed) =>
        MessageBox.ShowYesNo(Texts.Get(textId), Texts.Get(Attention), null, null, onClosed, MessageBox.PERMISSION_PARAMTER);
}
