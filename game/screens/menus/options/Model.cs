/*
 * Stands between the options screen and the stored UserData. The properties read straight from the
 * settings, and the setters write to them at once, most by way of Take, which raises m_IsDirty
 * when a value differs. OnDestroy saves only if that flag is up, so leaving the screen untouched
 * writes nothing.
 */
using System;
using App.Network;
using App.Sound;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>The player's settings: a change takes effect at once, and is written when the screen goes.</summary>
public sealed class Model : Component
{
    /// <summary>
    /// Goes up at a change and is not lowered again here: a switch turned on and back off still
    /// leads to a save.
    /// </summary>
    private bool m_IsDirty;

    public bool ready { get; private set; }

    public bool visibleArButton => settings.visibleArButton;

    public bool autoSleep => settings.autoSleep;

    public bool nightMode => settings.nightMode;

    public bool singleSwipeRotate2D => settings.singleSwipeRotate2D;

    public bool singleSwipeRotate3D => settings.singleSwipeRotate3D;

    public bool isLowResolution => settings.isLowResolution;

    public bool remoteMonochrome => settings.remoteMonochrome;

    public bool isVerticalCameraReverse => settings.isVerticalCameraReverse;

    public bool isHorizontalCameraReverse => settings.isHorizontalCameraReverse;

    /// <summary>The list of chests begins with those in hand, not with those that are still locked.</summary>
    public bool treasureBoxListTabLockedMode => settings.treasureBoxListTabMode == 0;

    public string userId => settings.userId;

    /// <summary>
    /// Without a GameWork both balances read as 0.
    /// </summary>
    public long paidWalkStone => GameWork.instance?.paidWalkStone ?? 0;

    public long freeWalkStone => GameWork.instance?.freeWalkStone ?? 0;

    private static UserData settings => UserData.instance;

    /// <summary>
    /// There is nothing to wait for: the settings are at hand, so the screen is ready as soon as
    /// this has run.
    /// </summary>
    public void Setup() => ready = true;

    /// <param name="category">Music or sounds.</param>
    /// <param name="volume">From 0 to 1.</param>
    public void ChangeVolume(Category category, float volume)
    {
        // Unlike the switches, a volume counts as changed even when it equals the stored one.
        m_IsDirty = true;
        // Clamped before both uses, so that the stored and the audible volume agree: 1.2 becomes
        // 1, and -0.1 becomes 0.
        volume = Math.Clamp(volume, 0, 1);
        if (category == Category.BGM)
        {
            settings.bgmVolume = volume;
        }
        else if (category == Category.SE)
        {
            settings.seVolume = volume;
        }

        // Reached for every category; one that is neither BGM nor SE is passed on without being
        // stored, and GetVolume answers 1 for it.
        SoundManager.instance.SetVolume(category, volume);
    }

    public float GetVolume(Category category) => category switch
    {
        Category.BGM => settings.bgmVolume,
        Category.SE => settings.seVolume,
        _ => 1,
    };

    public void VisibleArButton(bool isOn) => settings.visibleArButton = Take(isOn, settings.visibleArButton);

    public void AutoSleep(bool isOn)
    {
        // The present value is read as an argument before the assignment overwrites it; the other
        // switch setters rely on the same order.
        settings.autoSleep = Take(isOn, settings.autoSleep);
        // The screen's flag is the opposite of the setting: with auto sleep on, NeverSleeps is
        // false. It is set even if the value is unchanged.
        EngineHost.Current.Screen.NeverSleeps = !isOn;
    }

    /// <summary>
    /// The switch is a bool but the mode is a number: on stores 0, off stores 1. With mode 0
    /// stored, switching off compares false with true, marks the change and writes 1.
    /// </summary>
    public void TreasureBoxTabSetting(bool isOn) => settings.treasureBoxListTabMode = Take(isOn, treasureBoxListTabLockedMode) ? 0 : 1;

    public void NightModeSetting(bool isOn) => settings.nightMode = Take(isOn, settings.nightMode);

    public void SetSingleSwipeRotate2D(bool isOn) => settings.singleSwipeRotate2D = Take(isOn, settings.singleSwipeRotate2D);

    public void SetSingleSwipeRotate3D(bool isOn) => settings.singleSwipeRotate3D = Take(isOn, settings.singleSwipeRotate3D);

    public void SetLowResolution(bool isOn) => settings.isLowResolution = Take(isOn, settings.isLowResolution);

    public void SetRemoteMonochrome(bool isOn) => settings.remoteMonochrome = Take(isOn, settings.remoteMonochrome);

    public void SetVerticalCameraReverse(bool isOn) => settings.isVerticalCameraReverse = Take(isOn, settings.isVerticalCameraReverse);

    public void SetHorizontalCameraReverse(bool isOn) => settings.isHorizontalCameraReverse = Take(isOn, settings.isHorizontalCameraReverse);

    /// <summary>In the browser, or in the game where there is none.</summary>
    public void OpenPainWeb()
    {
        string page = NetworkConfig.GetPaintWebEndpoint();
        EngineHost.Current.Devices.Browser.Open(page, () => NoticeWindow.Show("OPTION_PAINT_WEB", page, null, null));
    }

    public void OpenNoticeWeb() => NoticeWindow.Show("NOTICE_BOARD_CAPTION", NetworkConfig.GetNewsEndpoint(), null, null);

    protected override void OnDestroy()
    {
        if (m_IsDirty)
        {
            settings.Save();
        }
    }

    /// <summary>Hands a new value on, and remembers to write the settings if it differs from the present one.</summary>
    private bool Take(bool value, bool present)
    {
        m_IsDirty |= value != present;
        return value;
    }
}
