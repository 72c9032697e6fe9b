using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using App.Network.Entity.AssetBundle;
using Engine;
using Fwk.Core;
using Fwk.Network;

namespace Fwk.Resource;

/// <summary>Downloads the bundles of one version, keeps those that are in use, and loads things out of them.</summary>
/// <remarks>Each load of a bundle takes one reference, which an unload gives back. What was loaded out of a bundle stays when it goes.</remarks>
public partial class AssetBundleManager : SingletonBehaviour<AssetBundleManager>
{
    private const float m_TimeoutTime = 30;

    [Authored] private int m_LoaderNum = 4;

    private readonly List<Connector> m_ConnectorList = [];
    private readonly List<Request> m_RequestList = [];
    private readonly List<Waiting> m_OperationList = [];
    private readonly Dictionary<string, LoadedAssetBundle> m_LoadedAssetBundleDictionary = [];
    private readonly Dictionary<string, LoadingInfo> m_LoadingInfoDictionary = [];
    private readonly Dictionary<string, string[]> m_DependenciesDictionary = [];
    private Dictionary<string, Bundle>? m_AssetBundleManifest;
    private string m_BaseUrl = "";

    /// <summary>Counts the manifests: answers to what was asked under an earlier one come to nobody.</summary>
    private int m_Pass;
    private Dictionary<string, string>? m_Headers;
    private Action<string>? m_OnSuccess;
    private Action<string, Action>? m_OnFailure;

    /// <summary>The kinds of bundles that are wanted, best first. Whoever asks for "street.sd" gets "street.hd", too, where that is the better one.</summary>
    public string[] variants { get; set; } = [];

    /// <summary>The manifest is here: bundles can be loaded.</summary>
    public bool isInitialized => m_AssetBundleManifest is not null;

    /// <summary>How many bundles there are.</summary>
    public int assetBundleMaxNum => m_AssetBundleManifest?.Count ?? 0;

    /// <param name="baseUrl">Of the bundles of one version.</param>
    /// <param name="assetBundleManifestName">The bundle that lists all others.</param>
    /// <param name="headers">Go with every download.</param>
    /// <param name="onSuccess">Told of every bundle that has arrived.</param>
    /// <param name="onFailure">Gets the address of every failed download, and what starts it again; nothing else does.</param>
    public void InitializeAssetBundle(
        string baseUrl, string assetBundleManifestName, Dictionary<string, string>? headers, Action<string>? onSuccess, Action<string, Action>? onFailure)
    {
        m_BaseUrl = baseUrl.EndsWith('/') ? baseUrl : baseUrl + '/';
        m_Headers = headers;
        m_OnSuccess = onSuccess;
        m_OnFailure = onFailure;
        Enqueue(new Request(assetBundleManifestName, null));
    }

    /// <summary>Ends all downloads and forgets all bundles, until the next manifest.</summary>
    public void FinalizeAssetBundle()
    {
        Waiting[] abandoned = [.. m_OperationList];
        m_Pass++;
        m_ConnectorList.ForEach(static connector => connector.Abort());
        UnloadAssetBundleAll();
        m_RequestList.Clear();
        m_OperationList.Clear();
        m_LoadingInfoDictionary.Clear();
        m_AssetBundleManifest = null;
        m_Headers = null;
        m_OnSuccess = null;
        m_OnFailure = null;
        Array.ForEach(abandoned, operation => Guard.Call(operation.onAbandoned.Call, this));
    }

    /// <summary>Whether the manifest lists a bundle of exactly that name.</summary>
    public virtual bool IsExists(string assetBundleName) => m_AssetBundleManifest?.ContainsKey(assetBundleName) ?? false;

    /// <summary>Takes one reference of the bundle and gives the asset on a later frame, or nothing when the bundle lacks it.</summary>
    public virtual void LoadAssetAsync<T>(string assetBundleName, string assetName, Action<T?> onFinish)
        where T : class => LoadAndWait(assetBundleName, archive =>
        {
            if (FindAsset<T>(archive, assetName) is { } path)
            {
                Operation<T> load = EngineHost.Current.Content.LoadAsync<T>(path);
                load.OnCompleted(() => onFinish(load.Result));
            }
            else
            {
                onFinish(null);
            }
        });

    /// <summary>Takes one reference of the bundle and changes to the scene in it, or adds that to the present one.</summary>
    /// <param name="assetBundleName">As the manifest has it.</param>
    /// <param name="levelName">The scene's name.</param>
    /// <param name="isAdditive">Joins the present scene instead of taking its place.</param>
    /// <param name="onFinish">Its objects are there; or they never will be, for all has ended before the bundle came.</param>
    public void LoadLevelAsync(string assetBundleName, string levelName, bool isAdditive, Action? onFinish) =>
        LoadAndWait(assetBundleName, _ => EngineHost.Current.Scenes.Load(levelName, isAdditive).OnCompleted(() => onFinish.Call()), onFinish);

    /// <summary>Brings all bundles into the cache.</summary>
    public void LoadAssetBundleAll()
    {
        foreach (string name in m_AssetBundleManifest?.Keys.ToArray() ?? [])
        {
            LoadAssetBundle(name, false);
        }
    }

    /// <summary>The bundles that wait for a free loader.</summary>
    public IEnumerable<string> GetRequestedNames() => m_RequestList.Select(static request => request.assetBundleName);

    protected override void OnCreateSingleton() => Enabled = m_RequestList.Count > 0;

    protected override void OnStart()
    {
        for (int i = 0; i < m_LoaderNum; i++)
        {
            GameObject loader = new($"AssetBundleLoader {i.ToString(CultureInfo.InvariantCulture)}", Transform);
            m_ConnectorList.Add(loader.AddComponent<Connector>());
        }
    }

    /// <summary>After the connectors: one that has become free takes the next request in the same frame.</summary>
    protected override void OnLateUpdate()
    {
        foreach (Connector connector in m_ConnectorList)
        {
            if (!connector.connecting && m_RequestList is [Request next, ..])
            {
                m_RequestList.RemoveAt(0);
                Download(connector, next);
            }
        }

        Enabled = m_RequestList.Count > 0;
    }

    /// <summary>A bundle has few files, and the name of one in it stands without its folder and ending.</summary>
    private static string? FindAsset<T>(ContentArchive archive, string assetName)
        where T : class
    {
        string? file = archive.Paths.FirstOrDefault(path => Path.GetFileNameWithoutExtension(path).Equals(assetName, StringComparison.OrdinalIgnoreCase));
        string? path = Path.ChangeExtension(file, null);
        return path is not null && EngineHost.Current.Content.Contains<T>(path) ? path : file;
    }

    private void LoadAndWait(string assetBundleName, Action<ContentArchive> onLoaded, Action? onAbandoned = null)
    {
        LoadAssetBundle(assetBundleName, true);
        m_OperationList.Add(new Waiting(RemapVariantName(assetBundleName), onLoaded, onAbandoned));
        StartOperations();
    }

    /// <summary>Goes on with everyone whose bundle is here now.</summary>
    private void StartOperations()
    {
        for (int i = 0; i < m_OperationList.Count;)
        {
            Waiting operation = m_OperationList[i];
            if (GetLoadedAssetBundle(operation.assetBundleName) is { } loaded)
            {
                m_OperationList.RemoveAt(i);
                Guard.Call(operation.onLoaded, loaded.archive, this);
            }
            else
            {
                i++;
            }
        }
    }

    private sealed record Waiting(string assetBundleName, Action<ContentArchive> onLoaded, Action? onAbandoned);
}
