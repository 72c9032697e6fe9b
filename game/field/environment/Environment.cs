using System;
using App.General;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Environments;

/// <summary>
/// Makes day and night over the field by the player's clock, with the music that goes with them. The looks themselves are loaded; what is asked for
/// before they have come is done then.
/// </summary>
[ExecutionOrder(MainCamera.kExecutionOrder + 1)]
public sealed class Environment : SingletonBehaviour<Environment>
{
    private const string SettingsFile = "Prefabs/Environments/EnvironmentSettings";
    private const string SoundIdOfDaytime = "BGM_FIELD_01";
    private const string SoundIdOfNighttime = "BGM_NIGHT";

    /// <summary>The first hours of day and night.</summary>
    private const int Morning = 7;
    private const int Evening = 19;

    private EnvironmentSettings? m_Settings;
    private EnvironmentType m_Type;

    /// <summary>Whose light and haze a screen wants in place of the field's own; none for those.</summary>
    private EnvironmentType m_SceneType;
    private bool m_BgmChange;
    private bool m_NighttimeEnabled;

    /// <summary>What was last asked for, whether it could be done yet or not.</summary>
    private bool m_IsEffectActive = true;
    private bool m_IsRemoteMode;

    /// <summary>Whether music changes with day and night.</summary>
    public bool bgmChange { set => m_BgmChange = value; }

    /// <summary>The player's own clock.</summary>
    internal TimeProvider clock { get; set; } = TimeProvider.System;

    public void SetNighttimeEnabledByUserData() => SetNighttimeEnabled(UserData.instance.nightMode);

    /// <summary>Without night it is always day.</summary>
    public void SetNighttimeEnabled(bool value)
    {
        m_NighttimeEnabled = value;
        if (value)
        {
            CheckTime();
        }
        else
        {
            Setup(EnvironmentType.Daytime);
        }
    }

    /// <summary>Lets something fly through the air.</summary>
    public void ActivateEffect() => SetEffectActive(true);

    /// <summary>What the field shows now.</summary>
    public EnvironmentType type => m_Type;

    public void DeactivateEffect() => SetEffectActive(false);

    /// <summary>Colours blocks and ground for the view from afar, or for the usual one.</summary>
    public void ChangeBlockSetting(bool remoteMode)
    {
        m_IsRemoteMode = remoteMode;
        m_Settings?.SetupBlockSetting(m_Type, remoteMode);
    }

    /// <summary>Changes light and haze alone; behind that it stays day or night.</summary>
    public void ChangeSceneSetting(EnvironmentType type)
    {
        m_SceneType = type;
        m_Settings?.SetupSceneSetting(type);
    }

    /// <summary>As the field has them.</summary>
    public void ResetSceneSetting()
    {
        m_SceneType = EnvironmentType.None;
        m_Settings?.SetupSceneSetting(m_Type);
    }

    /// <summary>The field's own music has another tune by night; what the player has chosen stays.</summary>
    public string GetFieldBgmSoundId(string soundId) => (m_Type, soundId) switch
    {
        (EnvironmentType.Nighttime, SoundIdOfDaytime) => SoundIdOfNighttime,
        (EnvironmentType.Daytime, SoundIdOfNighttime) => SoundIdOfDaytime,
        _ => soundId,
    };

    protected override void OnCreateSingleton() => Resource.Load<GameObject>(SettingsFile, oneshot: true, OnLoaded);

    protected override void OnEnable() => SetSettingsEnabled(true);

    protected override void OnLateUpdate()
    {
        if (m_NighttimeEnabled)
        {
            CheckTime();
        }

        m_Settings?.UpdateSkyDomeSetting();
    }

    protected override void OnDisable() => SetSettingsEnabled(false);

    protected override void OnDestroySingleton() => Utilities.SafeDestroy(ref m_Settings);

    private void OnLoaded(GameObject? prefab)
    {
        if (IsDestroyed || Utilities.Instantiate<EnvironmentSettings>(prefab, Transform) is not { } settings)
        {
            return;
        }

        m_Settings = settings;
        SetNighttimeEnabledByUserData();
        SetupSettings();
        m_BgmChange = true;
        SetSettingsEnabled(Enabled);
        SetEffectActive(m_IsEffectActive);
    }

    private void SetEffectActive(bool value)
    {
        m_IsEffectActive = value;
        if (value)
        {
            m_Settings?.ActivateEffectSetting();
        }
        else
        {
            m_Settings?.DeactivateEffectSetting();
        }
    }

    private void SetSettingsEnabled(bool value)
    {
        if (!m_Settings.IsNull())
        {
            m_Settings.Enabled = value;
        }
    }

    private void CheckTime() =>
        Setup(clock.GetLocalNow().Hour is >= Morning and < Evening ? EnvironmentType.Daytime : EnvironmentType.Nighttime);

    private void Setup(EnvironmentType type)
    {
        if (type == m_Type)
        {
            return;
        }

        m_Type = type;
        SetupSettings();
        if (m_BgmChange)
        {
            SoundManager.instance.Play(GetFieldBgmSoundId(UserData.instance.fieldBGMSoundId), false);
        }
    }

    private void SetupSettings()
    {
        m_Settings?.Setup(m_Type, m_IsRemoteMode);
        if (m_SceneType != EnvironmentType.None)
        {
            m_Settings?.SetupSceneSetting(m_SceneType);
        }
    }
}
