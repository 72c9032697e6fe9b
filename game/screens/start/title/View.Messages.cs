/*
 * Shows the title's notices and questions, with pages going through NoticeWindow and short texts
 * through MessageBox. Each method passes the caller's callbacks on to the window, so what follows
 * an answer is decided by the caller. The privacy policy and the terms of service share ShowPage,
 * which adds a sound.
 */
using System;
using System.Collections;
using App.Network;
using App.UI;
using Engine;

namespace App.Sequence.Title;

/// <content>What it tells and asks.</content>
public sealed partial class View
{
    /// <summary>Seconds from the press until a page sounds.</summary>
    private const float DelayOfSound = 0.3f;

    /// <summary>
    /// Goes to NoticeWindow directly and not through ShowPage, so no delayed sound is started here.
    /// </summary>
    public void ShowMessageForInquiry(Action onClickClose) =>
        NoticeWindow.Show("SYSTEM_DIALOG_INQUIRY", NetworkConfig.GetContactEndpoint(), onClickClose, null);

    public void ShowMessageForPrivacyPolicy(Action onClickClose) =>
        ShowPage("SYSTEM_DIALOG_PRIVACY_POLICY", NetworkConfig.GetPrivacyPolicyEndpoint(), onClickClose);

    public void ShowMessageForTermsOfService(Action onClickClose) =>
        ShowPage("SYSTEM_DIALOG_TOS", NetworkConfig.GetTermEndpoint(), onClickClose);

    /// <summary>Explains why the game asks for the player's place.</summary>
    public void ShowMessageForPermissionRationaleOfLocation(Action onClosed) =>
        MessageBox.Show(Texts.Get("PERMISSIOIN_CAPTION_GPS"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), onClosed: _ => onClosed());

    /// <summary>Leads to the settings in which the player can allow it.</summary>
    public void ShowMessageForPermissionOfLocation(Action<MessageBox.FinishType> onClosed) => MessageBox.ShowYesNo(
        Texts.Get("SYSTEM_SETTING_ANDROID_GPS"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), null, null, onClosed, MessageBox.PERMISSION_PARAMTER);

    public void ShowMessageForQuit(Action onClickYes, Action onClickNo) =>
        MessageBox.ShowYesNo(Texts.Get("SYSTEM_QUIT_APP"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), onClickYes, onClickNo);

    /// <summary>
    /// Must be handed to StartRoutine; a bare call only creates the iterator and plays nothing.
    /// </summary>
    private static IEnumerator PlaySoundOfPage()
    {
        yield return Wait.Seconds(DelayOfSound);
        SoundSetting.PlaySound(SoundSetting.Type.Info);
    }

    private void ShowPage(string titleId, string url, Action onClickClose)
    {
        NoticeWindow.Show(titleId, url, onClickClose, null);
        // The routine waits by itself, so ShowPage returns at once and the sound comes 0.3 seconds
        // later.
        StartRoutine(PlaySoundOfPage());
    }
}
