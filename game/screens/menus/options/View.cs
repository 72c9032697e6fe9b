/*
 * Binds the controls of the options screen to the model, and swaps between the list of settings
 * and the panels over it. Setup first copies the model's values into the controls and then raises
 * m_IsSetup; from then on the handlers pass each change to the model through Change or
 * ChangeVolume. m_CurrentOpenView decides what the back button does and keeps a second panel from
 * being opened by a button. While a panel moves in or out, the view takes no touches.
 */
using System;
using System.Globalization;
using App.Info;
using App.Sound;
using App.UI;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.OptionSetting;

/// <summary>The settings themselves, and two panels over them. While one is open, the button that leads back closes it.</summary>
public sealed partial class View : ScreenView
{
    [Authored] private TweenAnimation m_OptionButtonsFade = null!;
    [Authored] private Slider m_BGMSlider = null!;
    [Authored] private Slider m_SESlider = null!;
    [Authored] private Text m_TextBGM = null!;
    [Authored] private Text m_TextSE = null!;
    [Authored] private Switch m_SwitchVisibleArButton = null!;
    [Authored] private Switch m_SwichAutoSleep = null!;
    [Authored] private Switch m_SwitchNightMode = null!;
    [Authored] private Switch m_SwitchTreasureBoxTabMode = null!;
    [Authored] private Switch m_SwichLowResolution = null!;
    [Authored] private Switch m_SwichRemoteMonochrome = null!;
    [Authored] private Switch m_SwichVerticalCameraReverse = null!;
    [Authored] private Switch m_SwichHorizontalCameraReverse = null!;
    [Authored] private SwipeSetting m_SwipeSetting2D = null!;
    [Authored] private SwipeSetting m_SwipeSetting3D = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextWalkStone = null!;
    [Authored] private Text m_TextPaidWalkStone = null!;
    [Authored] private Text m_TextFreeWalkStone = null!;
    [Authored] private Text m_TextVersion = null!;
    [Authored] private OptionView[] m_OptionViews = [];

    private Model m_Model = null!;
    /// <summary>
    /// Null while the list of settings is in front.
    /// </summary>
    private OptionView? m_CurrentOpenView;

    /// <summary>All controls show what is set: what they tell from now on comes from the player.</summary>
    private bool m_IsSetup;

    /// <summary>
    /// Has to run before a panel button that reaches the model, as m_Model is set here. It is meant
    /// to run once: each call adds the swipe handlers again, and a change would then be passed on
    /// twice.
    /// </summary>
    public void Setup(Model model)
    {
        m_Model = model;
        ShowTitle(Texts.Get("OPTION_CAPTION"));
        // The sliders count in percent and the model from 0 to 1: a stored 0.8 puts the slider at
        // 80, and ChangeVolume turns it back.
        m_BGMSlider.Value = model.GetVolume(Category.BGM) * 100;
        m_SESlider.Value = model.GetVolume(Category.SE) * 100;
        m_SwichAutoSleep.isOn = model.autoSleep;
        m_SwitchNightMode.isOn = model.nightMode;
        m_SwitchTreasureBoxTabMode.isOn = model.treasureBoxListTabLockedMode;
        m_SwitchVisibleArButton.isOn = model.visibleArButton;
        m_SwichLowResolution.isOn = model.isLowResolution;
        m_SwichRemoteMonochrome.isOn = model.remoteMonochrome;
        m_SwichVerticalCameraReverse.isOn = model.isVerticalCameraReverse;
        m_SwichHorizontalCameraReverse.isOn = model.isHorizontalCameraReverse;
        // Initialize sets its two switches before it listens to them, so showing the stored choice
        // raises no event.
        m_SwipeSetting2D.Initialize(model.singleSwipeRotate2D);
        m_SwipeSetting2D.onChangeSingleSwipeRole += isSingle => Change(model.SetSingleSwipeRotate2D, isSingle);
        m_SwipeSetting3D.Initialize(model.singleSwipeRotate3D);
        m_SwipeSetting3D.onChangeSingleSwipeRole += isSingle => Change(model.SetSingleSwipeRotate3D, isSingle);
        // The sum of both kinds, followed by each alone: 300 paid and 50 free give 350.
        m_TextWalkStone.Content = $"{Texts.Get("OPTION_GEM_TOTAL")} {Write(model.paidWalkStone + model.freeWalkStone)}";
        m_TextPaidWalkStone.Content = Write(model.paidWalkStone);
        m_TextFreeWalkStone.Content = Write(model.freeWalkStone);
        m_TextVersion.Content = Texts.Get("SYSTEM_TITLE_VERSION") + AppInfo.version;
        // Comes last, because setting a control above may call its handler; raised earlier, that
        // would play the option sound and write values back to the model.
        m_IsSetup = true;
    }

    public void OnBGMVolumeChanged(float value) => ChangeVolume(Category.BGM, m_TextBGM, value);

    public void OnSEVolumeChanged(float value) => ChangeVolume(Category.SE, m_TextSE, value);

    public void OnSwitchVisibleARButtonChanged(bool isOn) => Change(m_Model.VisibleArButton, isOn);

    public void OnSwitchAutoSleep(bool isOn) => Change(m_Model.AutoSleep, isOn);

    public void OnSwitchNightMode(bool isOn) => Change(m_Model.NightModeSetting, isOn);

    public void OnSwitchTreasureBoxTabMode(bool isOn) => Change(m_Model.TreasureBoxTabSetting, isOn);

    public void OnSwitchLowResolutionChanged(bool isOn) => Change(m_Model.SetLowResolution, isOn);

    public void OnSwitchRemoteMonochrome(bool isOn) => Change(m_Model.SetRemoteMonochrome, isOn);

    public void OnSwitchVerticalCameraReverseChanged(bool isOn) => Change(m_Model.SetVerticalCameraReverse, isOn);

    public void OnSwitchHorizontalCameraReverseChanged(bool isOn) => Change(m_Model.SetHorizontalCameraReverse, isOn);

    /// <summary>Leads back to the settings from a panel, and out of the screen from there.</summary>
    public override void OnClickBack()
    {
        // The base is left to handle the press only when no panel is open; otherwise the press is
        // used up by closing the panel.
        if (m_CurrentOpenView is null)
        {
            base.OnClickBack();
        }
        else
        {
            DeactivateOptionView();
        }
    }

    /// <param name="name">The panel's.</param>
    public void OnClickViewButton(string name)
    {
        // A press while a panel is open is ignored, and so is a name that no panel has. If two
        // panels share a name, the first in the array opens.
        if (m_CurrentOpenView is null && Array.Find(m_OptionViews, panel => panel.Name == name) is { } view)
        {
            ActivateOptionView(view);
        }
    }

    /// <summary>
    /// Does not look whether another panel is open; OnClickViewButton checks that beforehand.
    /// </summary>
    public void ActivateOptionView(OptionView view)
    {
        m_CurrentOpenView = view;
        m_OptionButtonsFade.Begin(true);
        ShowTitle(view.title);
        // Set before the panel starts to open, since the callback that lifts the lock may only
        // follow it. The same order holds on closing.
        blocksRaycastsView = false;
        view.Open(() => blocksRaycastsView = true);
    }

    /// <summary>
    /// Expects an open panel, which OnClickBack makes sure of: with none, Close is skipped and with
    /// it the callback that gives the touches back.
    /// </summary>
    public void DeactivateOptionView()
    {
        m_OptionButtonsFade.Begin(false);
        blocksRaycastsView = false;
        m_CurrentOpenView?.Close(() => blocksRaycastsView = true);
        // Forgotten only after Close has been called on it, but without waiting for the panel to
        // be gone. The title changes back at once, too.
        m_CurrentOpenView = null;
        ShowTitle(Texts.Get("OPTION_CAPTION"));
    }

    /// <summary>
    /// Plain digits whatever the language of the device: 12000 stays 12000, without separators.
    /// </summary>
    private static string Write(long value) => value.ToString(CultureInfo.InvariantCulture);

    private void ShowTitle(string title) => m_TextTitle.Content = TextTag.Replace(m_TextTitle, title);

    private void ChangeVolume(Category category, Text number, float value)
    {
        // Written even before the setup is done, so that the number can follow the slider's first
        // value. Only the label is rounded, with halves going to the even number: 62.5 shows 62,
        // while the model gets 0.625.
        number.Content = Write((long)MathF.Round(value));
        if (m_IsSetup)
        {
            m_Model.ChangeVolume(category, value * 0.01f);
        }
    }

    private void Change(Action<bool> setting, bool isOn)
    {
        // Keeps the filling of the controls in Setup from being taken for the player's choice, and
        // silent as well.
        if (m_IsSetup)
        {
            setting(isOn);
            SoundSetting.PlaySound(SoundSetting.Type.Option);
        }
    }
}
