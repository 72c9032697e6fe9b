/*
 * Each step starts work and returns, and a matching check is polled until it is done: Create with
 * IsLoadLocalEnd, LoadFirst with IsLoadFirstEnd, LoadDataStart with IsLoadDataEnd. Progress rests
 * on a few counters and a set of awaited bundle names, which LoadDataStart fills and the callback
 * that LoadFirst hands to the bundle manager empties. LoadDataStart uses the database and the
 * bundle manager without null checks, so the earlier steps must have ended. Destroy releases the
 * parts and zeroes the counters, and Create zeroes them again.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Network;
using App.Network.Service;
using App.PackedFile;
using App.Sound;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Network;
using Fwk.Resource;

namespace App.General;

/// <summary>Prepares what the game downloads before the title: tables, bundles and sounds. The start screens call its steps in order, and each hot reset begins anew.</summary>
public sealed class Downloader : SingletonBehaviour<Downloader>
{
    private const string EffectDirectory = "prefabs/effects/";
    private const string ManifestName = "AssetBundles";

    /// <summary>What the first minutes need beside the effects.</summary>
    private static readonly string[] s_ResidentNames =
    [
        "prefabs/objects/monsters/200017001",
        "prefabs/objects/monsters/200020001",
        "prefabs/objects/monsters/200034001",
        "actiondata/monsters/act_mon017",
        "actiondata/monsters/act_mon020",
        "actiondata/monsters/act_mon034",
        EffectDirectory + "shadow",
    ];

    /// <summary>Others may load bundles meanwhile: only these count.</summary>
    private readonly HashSet<string> m_AwaitedBundles = [];
    /// <summary>
    /// Size of the awaited set when the requests were made. It stays fixed while the set shrinks,
    /// so the difference is what has arrived.
    /// </summary>
    private int m_AssetBundleRequestCount;
    private int m_SoundRequestCount;
    private int m_SoundLoadedCount;

    /// <summary>How many tables, bundles and archives this start needs; 0 until <see cref="LoadDataStart"/>.</summary>
    public int totalCount { get; private set; }

    /// <summary>
    /// With 10 bundles requested and 3 still awaited, bundles add 7; sounds add 0 or 1 as a whole.
    /// </summary>
    public int loadedCount => Database.instance is { } database
        ? database.loadedCount + m_AssetBundleRequestCount - m_AwaitedBundles.Count + m_SoundLoadedCount
        : 0;

    /// <summary>Makes the local parts that every start needs.</summary>
    public IEnumerator Create()
    {
        ClearCounts();
        FileSystemManager.instance?.Initialize();
        SoundManager.instance.Initialize("KX.acf", ["CueSheet_System"]);
        Database.Create();
        yield return null;
    }

    public bool IsLoadLocalEnd() => Database.instance is { readyLocal: true };

    /// <summary>Empties the caches when that was asked for.</summary>
    public IEnumerator WaitCache()
    {
        if (AppManager.instance is { clearCache: true } manager)
        {
            // Lowered first, so one request empties the caches once and a later start leaves them
            // alone.
            manager.clearCache = false;
            yield return ClearCache();
        }
    }

    public IEnumerator ClearCache()
    {
        BundleCache.Clear();
        bool isCleared = false;
        SoundManager.instance.ClearCache(() => isCleared = true);
        // The sound cache reports its end through a callback, so the routine holds here until that
        // has come.
        yield return Wait.Until(() => isCleared);
    }

    /// <summary>Fetches the list of all bundles.</summary>
    public void LoadFirst() => AssetBundleManager.instance?.InitializeAssetBundle(
        $"{NetworkConfig.GetAssetBundleEndpoint()}/android/{UserData.instance.assetBundleVersion}",
        ManifestName,
        RequestHeader.CreateCommonHeader(null),
        name => m_AwaitedBundles.Remove(name),
        OnFailure);

    public bool IsLoadFirstEnd() => AssetBundleManager.instance is { isInitialized: true } && IsLoadLocalEnd();

    /// <summary>Starts all downloads together.</summary>
    public void LoadDataStart()
    {
        Database.instance!.LoadMasterData();
        RequestBundles(AssetBundleManager.instance!);
        m_SoundRequestCount = 1;
        SoundManager.instance.Install(OnSoundsInstalled);
        // Summed last, because the bundle count is known only after RequestBundles and the table
        // count is read after LoadMasterData.
        totalCount = Database.instance.requestCount + m_AssetBundleRequestCount + m_SoundRequestCount;
    }

    /// <summary>
    /// Tells something only after LoadDataStart: before it the set is empty and the sound counts
    /// are 0 == 0, so both of those parts hold already.
    /// </summary>
    public bool IsLoadDataEnd() => Database.instance is { ready: true } && m_AwaitedBundles.Count == 0 && m_SoundLoadedCount == m_SoundRequestCount;

    /// <summary>Ends what was made here; the next start makes it anew.</summary>
    public new void Destroy()
    {
        AssetBundleManager.instance?.FinalizeAssetBundle();
        Database.Destroy();
        SoundManager.instance.Release();
        FileSystemManager.instance?.Release();
        ClearCounts();
    }

    /// <summary>The bundle comes when the player wants to try again.</summary>
    private static void OnFailure(string url, Action retry)
    {
        if (AppManager.instance is { enableGame: true })
        {
            BaseRequest.ErrorInfo errorInfo = new(url, "Get", (int)BaseRequest.Error.AssetBundle, false, null, null)
            {
                message = Texts.Get("ERROR_GET_11003"),
            };
            // The retry goes to the dialog instead of running here. Until the bundle comes its
            // name stays awaited, which keeps IsLoadDataEnd false.
            NetworkWindow.Entry(errorInfo, NetworkWindow.Type.Retry, retry);
        }
    }

    private void RequestBundles(AssetBundleManager bundles)
    {
        if (AppManager.instance is { loadAssetBundleAll: true } manager)
        {
            manager.loadAssetBundleAll = false;
            bundles.LoadAssetBundleAll();
        }
        else
        {
            // Names that the manager doesn't know are dropped here, so nothing waits for a bundle
            // that can't come.
            foreach (string name in s_ResidentNames.Concat(ResidentObject.effectFiles.Select(static file => EffectDirectory + file)).Where(bundles.IsExists))
            {
                bundles.LoadAssetBundle(name, false);
            }
        }

        m_AwaitedBundles.UnionWith(bundles.GetRequestedNames());
        // Taken from the set, not from the calls above, so a name requested twice counts once.
        m_AssetBundleRequestCount = m_AwaitedBundles.Count;
    }

    private void OnSoundsInstalled()
    {
        SoundManager.instance.LoadCueSheet("CueSheet_Common");
        SoundManager.instance.LoadCueSheet("CueSheet_Battle");
        SoundManager.instance.LoadCueSheet("CueSheet_Field");
        // Matches the single sound request of LoadDataStart: the whole installation is one unit,
        // counted after the cue sheets have been asked for.
        m_SoundLoadedCount = 1;
    }

    private void ClearCounts()
    {
        totalCount = 0;
        m_AwaitedBundles.Clear();
        m_AssetBundleRequestCount = 0;
        m_SoundRequestCount = 0;
        m_SoundLoadedCount = 0;
    }
}
