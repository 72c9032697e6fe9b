using System;
using App.General;
using App.Network.Service.Login;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.Loading;

/// <summary>The player's settings and what the login tells.</summary>
public sealed class Model : Component
{
    private string m_PlayerId = "";

    /// <summary>All bundles are downloaded, in a window of its own.</summary>
    public bool isFullDownloadMode { get; private set; }

    /// <summary>The account has a player already.</summary>
    public bool isValidPlayer => !string.IsNullOrEmpty(m_PlayerId);

    public void Login(Action? onFinish) => new Login().Post(answer =>
    {
        m_PlayerId = answer.player?.id ?? m_PlayerId;
        onFinish.Call();
    });

    /// <summary>The settings take effect, and are in use from here on.</summary>
    public void ApplyUserDataToApplication()
    {
        UserData settings = UserData.instance;
        settings.initialized = true;
        SoundManager.instance.SetVolume(Category.SE, settings.seVolume);
        SoundManager.instance.SetVolume(Category.BGM, settings.bgmVolume);
    }

    protected override void OnCreate()
    {
        UserData.instance.Load();
        EngineHost.Current.Screen.NeverSleeps = !UserData.instance.autoSleep;
        isFullDownloadMode = AppManager.instance is { loadAssetBundleAll: true };
    }
}
