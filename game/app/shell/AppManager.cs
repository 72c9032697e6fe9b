using System;
using System.Linq;
using App.Field;
using App.Network;
using App.Network.Service.Login;
using App.Purchase;
using App.UI;
using App.Work;
using App.ZanuAccount;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Scene;

namespace App.General;

/// <summary>Owns the game's lifetime within the process, and what its start asks of the next one.</summary>
public sealed class AppManager : SingletonBehaviour<AppManager>
{
    /// <summary>What belongs to the logged-in game, in the order in which it ends. A step that fails doesn't keep the others from ending.</summary>
    private static readonly Action[] s_Endings =
    [
        static () => BackKey.instance?.Clear(),
        LowerGuard,
        GameInstruction.Hide,
        Dialogs.CloseAll,
        static () => SequenceManager.instance?.ClearRequest(),
        static () => SpeedChecker.instance?.SetEnabled(false),
        EndConnections,
        NetworkWindow.Destroy,
        ZanuAccountManager.Destroy,
        static () => Downloader.instance?.Destroy(),
        ClearUserData,
        static () => PurchaseManager.instance?.Release(),
        static () => TextureLoader.instance?.UnloadAll(),
        FreeMemory,
    ];

    /// <summary>The game is initialised: its start-up downloads may go on.</summary>
    public bool enableGame { get; set; }

    /// <summary>Coming back to the foreground logs in again. A purchase switches it off while the store is in front.</summary>
    public bool enableForegroundEvent { get; set; }

    /// <summary>Asks the next start-up to empty the download caches.</summary>
    public bool clearCache { get; set; }

    /// <summary>Asks the next start-up to download all bundles.</summary>
    public bool loadAssetBundleAll { get; set; }

    /// <summary>What the player lets the game use.</summary>
    public PermissionObject permission { get; private set; } = null!;

    /// <summary>Switches on what every pass through the start needs.</summary>
    public void InitializeGame()
    {
        enableGame = true;
        if (ConnectionManager.instance is { } connections)
        {
            connections.active = true;
        }

        NetworkWindow.Create();
        ZanuAccountManager.Create();
        enableForegroundEvent = true;
    }

    /// <summary>Ends everything that belongs to the logged-in game. The screen stays.</summary>
    public void FinalizeGame()
    {
        enableGame = false;
        foreach (Action end in s_Endings)
        {
            Guard.Call(end, this);
        }

        enableForegroundEvent = false;
    }

    /// <summary>Starts the game anew from the logo, from wherever it is.</summary>
    public void HotReset()
    {
        FinalizeGame();
        SequenceManager.instance?.Reset("Logo");
    }

    /// <summary>Destroys what the field keeps for reuse, and gives its memory back.</summary>
    public void DestroyFieldObjects()
    {
        // What they keep may stand at the top of the scene itself.
        IPool[] pools = [.. EngineHost.Current.Scenes.Active.Roots.SelectMany(root => root.GetComponentsInChildren<IPool>(true))];
        Array.ForEach(pools, pool => Guard.Call(pool.DestroyUnused));

        FreeMemory();
    }

    protected override void OnCreateSingleton() => permission = new GameObject("PermissionObject", Transform).AddComponent<PermissionObject>();

    protected override void OnPause(bool paused)
    {
        if (paused)
        {
            DestroyFieldObjects();

            // When the player comes back, a new day may have begun.
            GameWork.instance?.SetUpdateRequestOfPlayer();
            GameWork.instance?.SetUpdateRequestOfBadgeCount();
            return;
        }

        TrackingManager.instance.TrackSession();
        if (enableForegroundEvent && UserData.instance.initialized)
        {
            new Login().Post(null);
        }
    }

    protected override void OnQuit() => FinalizeGame();

    private static void FreeMemory() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);

    private static void LowerGuard()
    {
        if (RaycastGuard.instance is { } guard && (guard.isIn || guard.isPlayIn))
        {
            guard.Out();
        }
    }

    private static void EndConnections()
    {
        if (ConnectionManager.instance is { } connections)
        {
            connections.active = false;
            connections.Abort();
        }
    }

    private static void ClearUserData()
    {
        // Before they were loaded there is nothing to save but defaults.
        if (UserData.instance.initialized)
        {
            UserData.instance.Save();
        }

        UserData.instance.Clear();
    }
}
