using System;
using System.Globalization;
using System.Linq;
using App.Info;
using Engine;
using Fwk.Core;

namespace App.Work;

/// <summary>The player's settings on this device, and what the running game has learnt from its servers.</summary>
public sealed partial class UserData : Singleton<UserData>
{
    private const int NotSaved = -1;
    private const int DefaultAge = 20;

    private static readonly int s_BuildVersion = int.Parse(AppInfo.savedataVersion, CultureInfo.InvariantCulture);

    private readonly Setting[] m_Settings;

    public UserData()
    {
        m_Settings =
        [
            m_Version,
            m_AutoSleep,
            m_NightMode,
            m_VisibleArButton,
            m_SingleSwipeRotate2D,
            m_SingleSwipeRotate3D,
            m_IsLowResolution,
            m_RemoteMonochrome,
            m_IsVerticalCameraReverse,
            m_IsHorizontalCameraReverse,
            m_IsTopMenuOpened,
            m_IsWarnedPermissionCamera,
            m_IsWarnedPermissionGPS,
            m_IsWarnedPermissionStorage,
            m_TutorialBattleCount,
            m_TutorialPhase,
            m_SeVolume,
            m_BgmVolume,
            m_DateTime,
            m_FieldBGMSoundId,
            m_BattleBGMSoundId,
            m_BossBGMSoundId,
            m_LastLoginDateTime,
            m_SellShopTabMode,
            m_ToolShopTabMode,
            m_WeaponShopTabMode,
            m_ShieldShopTabMode,
            m_BodyShopTabMode,
            m_AccessoriesShopTabMode,
            m_OrbShopTabMode,
            m_VmpShopTabMode,
            m_TreasureBoxListTabMode,
        ];
        m_Version.value = 0;
    }

    /// <summary>The settings are loaded and in effect.</summary>
    public bool initialized { get; set; }

    /// <summary>How old the player says to be when buying.</summary>
    public int age { get; set; } = DefaultAge;

    public long masterDataVersion { get; set; }

    public string userId { get; set; } = string.Empty;

    public string playerId { get; set; } = string.Empty;

    /// <summary>Marks the player's requests.</summary>
    public string uuid { get; set; } = string.Empty;

    public string assetBundleVersion { get; set; } = string.Empty;

    public string soundVersion { get; set; } = string.Empty;

    /// <summary>False when the settings were saved by a build that keeps them in another form; they are taken over all the same.</summary>
    public bool Load()
    {
        Preferences preferences = EngineHost.Current.Preferences;
        foreach (Setting setting in m_Settings)
        {
            setting.Load(preferences);
        }

        if (version == NotSaved)
        {
            Clear();
        }

        return CheckVersion();
    }

    public bool CheckVersion() => version == s_BuildVersion;

    public void Save()
    {
        m_DateTime.value = DateSetting.ToText(DateTime.Now);
        Preferences preferences = EngineHost.Current.Preferences;
        foreach (Setting setting in m_Settings)
        {
            setting.Save(preferences);
        }

        preferences.Save();
    }

    /// <summary>Forgets the player for now; the saved settings stay.</summary>
    public void Clear()
    {
        foreach (Setting setting in m_Settings)
        {
            setting.Clear();
        }

        initialized = false;
        age = DefaultAge;
        masterDataVersion = 0;
        userId = string.Empty;
        playerId = string.Empty;
        uuid = string.Empty;
        assetBundleVersion = string.Empty;
        soundVersion = string.Empty;
    }

    /// <summary>Deletes the saved settings as well.</summary>
    public void Reset()
    {
        Preferences preferences = EngineHost.Current.Preferences;
        foreach (Setting setting in m_Settings)
        {
            setting.Delete(preferences);
        }

        preferences.Save();
        Clear();
    }

    /// <summary>What is kept on the device, a setting a line.</summary>
    public override string ToString() => string.Join('\n', m_Settings.Select(static setting => setting.ToString()).Prepend("USER_DATA"));
}
