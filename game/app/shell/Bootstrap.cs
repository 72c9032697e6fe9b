using System;
using System.Collections;
using System.IO;
using App.Network;
using Engine;
using Fwk.Core;
using Fwk.Resource;
using Fwk.Scene;

namespace App.General;

/// <summary>Starts the game: tells the screen sequence all that it must know of the game's screens, then asks for the first one.</summary>
public sealed class Bootstrap : Component
{
    private const string SceneBundleExtension = ".scene";

    [Authored] private string m_FirstSequenceName = "Logo";

    /// <summary>The screen that the game begins with.</summary>
    public string firstSequenceName { get => m_FirstSequenceName; set => m_FirstSequenceName = value; }

    /// <summary>Brings up a scene: from a downloaded bundle when one has it, else the one that the game ships.</summary>
    /// <param name="filepath">Its name, or the path that its bundle is named by.</param>
    /// <param name="isAdditive">Joins the present scene instead of taking its place.</param>
    /// <param name="onFinish">Its objects are there; or they never will be, for all has ended before the bundle came.</param>
    public static void LoadLevel_Application(string filepath, bool isAdditive, Action? onFinish)
    {
        string levelName = Path.GetFileNameWithoutExtension(filepath);
        string bundleName = filepath.ToLowerInvariant() + SceneBundleExtension;
        if (AssetBundleManager.instance is { } bundles && bundles.IsExists(bundleName))
        {
            bundles.LoadLevelAsync(bundleName, levelName, isAdditive, () =>
            {
                try
                {
                    onFinish.Call();
                }
                finally
                {
                    bundles.UnloadAssetBundle(bundleName);
                }
            });
        }
        else
        {
            SceneLoader.instance!.Load(levelName, isAdditive, onFinish);
        }
    }

    protected override void OnCreate()
    {
        TrackingManager.instance.Activate();
        TrackingManager.instance.TrackInstall();
        TrackingManager.instance.TrackSession();
        EngineHost.Current.TargetFrameRate = 30;
        ISystemBars bars = EngineHost.Current.Devices.SystemBars;
        bars.SetStatusBar(SystemBarLook.TranslucentOverContent);
        bars.SetNavigationBar(SystemBarLook.Visible);
    }

    protected override void OnStart()
    {
        if (SequenceManager.instance is not { } manager)
        {
            throw new InvalidOperationException("The resident scene has no SequenceManager.");
        }

        manager.debugNoCommunication = false;
        manager.AddChangeSceneEvent(ChangeScene);
        manager.AddGetConnectionInformationEvent(GetConnectionInformation);
        manager.AddGetSequencePrefabPathEvent(GetSequencePrefabPath);
        manager.AddIsFadeEvent(IsFade);
        manager.AddPreCreateEvent(PreCreate);
        manager.AddPreDestroyEvent(PreDestroy);
        manager.RequestChange(firstSequenceName, false);
    }

    protected override void OnDestroy()
    {
        if (SequenceManager.instance is { } manager)
        {
            manager.RemoveChangeSceneEvent(ChangeScene);
            manager.RemoveGetConnectionInformationEvent(GetConnectionInformation);
            manager.RemoveGetSequencePrefabPathEvent(GetSequencePrefabPath);
            manager.RemoveIsFadeEvent(IsFade);
            manager.RemovePreCreateEvent(PreCreate);
            manager.RemovePreDestroyEvent(PreDestroy);
        }
    }

    internal static bool IsFade(string prevSequenceName, string nextSequenceName) =>
        ScreenTable.Get(prevSequenceName).group != ScreenTable.Get(nextSequenceName).group;

    private static IEnumerator ChangeScene(string sequenceName)
    {
        string sceneName = ScreenTable.Get(sequenceName).sceneName;
        string previousName = EngineHost.Current.Scenes.Active.Name;
        if (previousName == sceneName)
        {
            yield break;
        }

        if (previousName.Length > 0)
        {
            // The screen is covered or empty now: the one moment when a long collection doesn't show.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
        }

        bool isLoaded = false;
        LoadLevel_Application(sceneName, false, () => isLoaded = true);
        yield return Wait.Until(() => isLoaded);
    }

    /// <summary>Starts the server work that a screen needs before it opens, also when the player comes back to it.</summary>
    private static bool GetConnectionInformation(string sequenceName, bool forward, Action<object?> onSuccess, Action onFailure)
    {
        switch (sequenceName)
        {
            case "Battle":
                return GameWorkUpdater.BattleStart(Succeed, onFailure);
            case "Home":
                GameWorkUpdater.GetPlayerPackage(Succeed, LeadToTitle);
                return true;
            case "PlayerStatus" or "PocketRegistration":
                GameWorkUpdater.PutPlayer(Succeed, onFailure);
                return true;
            case "PresentBox" or "PurchaseShop" or "Quest":
                GameWorkUpdater.GetExpansionItemBoxItem(Succeed);
                return true;
            case "Prologue" or "Startup":
                GameWorkUpdater.GetPlayer(Succeed, LeadToTitle);
                return true;
            case "SkinSelection":
                GameWorkUpdater.GetSkins(Succeed);
                return true;
            default:
                return false;
        }

        void Succeed() => onSuccess(null);

        // These screens wait for the player. When the servers have none any more, only a new login can tell what comes next.
        void LeadToTitle()
        {
            onFailure();
            NetworkWindow.Entry(null, NetworkWindow.Type.Error, null);
        }
    }

    private static string GetSequencePrefabPath(string sequenceName) => $"Prefabs/Sequence/{sequenceName}/Main";

    private static void PreCreate(string sequenceName)
    {
        if (SequenceManager.instance is { isResetting: true })
        {
            // The last screen is gone only now: it may have begun something since the reset.
            AppManager.instance?.FinalizeGame();
        }

        // The old screen is gone and the new one isn't there yet: nothing moves that could halt.
        UnusedMemory.Free();

        EngineHost.Current.Input.IsMultiTouch = sequenceName == "Home";
        if (sequenceName == "AugmentedRealityMode")
        {
            AppManager.instance?.DestroyFieldObjects();
        }
    }

    private static void PreDestroy(string objectName) => TextureLoader.instance?.UnloadAllDependsOnSequence();
}
