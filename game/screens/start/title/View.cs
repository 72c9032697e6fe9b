/*
 * Passes the title screen's button presses to callbacks set from outside, and offers methods that
 * open and close its panels. OnCreate prepares the panels and the tween before anything is shown;
 * Setup then opens the start panel. The view decides nothing about what a press leads to. Only the
 * consent toggles are handled here, since they merely switch the confirmation button.
 */
using System;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Title;

/// <summary>The game's name with the way in, what a new player agrees to, and a sheet that keeps touches off while something else is asked.</summary>
public sealed partial class View : ScreenView
{
    [Authored] private TweenAnimation m_Tweener = null!;
    [Authored] private BlockSetting m_BlockSetting = null!;
    [Authored] private ConsentSetting m_ConsentSetting = null!;
    [Authored] private StartSetting m_StartSetting = null!;

    public Action? onClickClearDataCache { get; set; }

    public Action? onClickConfirmation { get; set; }

    public Action? onClickInquiry { get; set; }

    public Action? onClickPrivacyPolicy { get; set; }

    public Action? onClickStart { get; set; }

    public Action? onClickTakeoverAccount { get; set; }

    public Action? onClickTermsOfService { get; set; }

    /// <summary>
    /// Needs the panels initialized by OnCreate. The start button shows but stays locked until
    /// ActivateStartButton.
    /// </summary>
    public void Setup() => m_StartSetting.Open();

    public override void Open()
    {
        base.Open();
        m_Tweener.Begin(false);
    }

    public override void Close()
    {
        base.Close();
        // The same tween as in Open, begun with true instead of false; IsClosed waits for it.
        m_Tweener.Begin(true);
    }

    /// <summary>
    /// Both must be over: while the tween still plays the view counts as open, even if the base has
    /// already closed.
    /// </summary>
    public override bool IsClosed() => base.IsClosed() && !m_Tweener.isPlay;

    public void OnClickClearDataCache() => onClickClearDataCache.Call();

    public void OnClickConfirmation() => onClickConfirmation.Call();

    public void OnClickInquiry() => onClickInquiry.Call();

    public void OnClickPrivacyPolicy() => onClickPrivacyPolicy.Call();

    public void OnClickStart() => onClickStart.Call();

    public void OnClickTakeoverAccount() => onClickTakeoverAccount.Call();

    public void OnClickTermsOfService() => onClickTermsOfService.Call();

    /// <summary>
    /// The new value is ignored, because the button depends on both toggles and UpdateButton reads
    /// them itself.
    /// </summary>
    public void OnValueChangedPrivacyPolicy(bool value) => m_ConsentSetting.UpdateButton();

    public void OnValueChangedTermsOfService(bool value) => m_ConsentSetting.UpdateButton();

    public void OpenBlock(bool background) => m_BlockSetting.Open(background);

    public void CloseBlock() => m_BlockSetting.Close();

    public void OpenConsent()
    {
        m_ConsentSetting.Open();
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
    }

    public void CloseConsent() => m_ConsentSetting.Close();

    public void CloseStart() => m_StartSetting.Close();

    /// <summary>The player was found: the way in is open.</summary>
    public void ActivateStartButton() => m_StartSetting.ActivateStartButton();

    /// <summary>
    /// The panels are prepared first, then the view's own tween is set to its start, so that Open
    /// can begin from there.
    /// </summary>
    protected override void OnCreate()
    {
        m_BlockSetting.Initialize();
        m_ConsentSetting.Initialize(this);
        m_StartSetting.Initialize(this);
        m_Tweener.isReflectValueWithStart = false;
        m_Tweener.ReflectStart();
    }
}
