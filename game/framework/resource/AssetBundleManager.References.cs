using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Fwk.Resource;

// Who uses which bundle. A bundle is loading, loaded or neither; the bundles that it needs get one reference from the load that starts it.
public partial class AssetBundleManager
{
    /// <summary>One more load of the bundle.</summary>
    /// <param name="assetBundleName">As the manifest has it.</param>
    /// <param name="loadFlag">Keeps the bundle; without it, it is only brought into the cache.</param>
    public void LoadAssetBundle(string assetBundleName, bool loadFlag)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        if (!LoadAssetBundleInternal(assetBundleName, loadFlag))
        {
            if (loadFlag)
            {
                KeepDependencies(assetBundleName);
            }

            return;
        }

        string[] dependencies = Array.ConvertAll(m_AssetBundleManifest![assetBundleName].dependencies, RemapVariantName);
        if (dependencies.Length > 0)
        {
            m_DependenciesDictionary[assetBundleName] = dependencies;
            foreach (string dependency in dependencies)
            {
                LoadAssetBundleInternal(dependency, loadFlag);
            }
        }
    }

    /// <summary>Gives one reference back; answers whether that was the last.</summary>
    public virtual bool UnloadAssetBundle(string assetBundleName)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        bool isLast = Release(assetBundleName);
        ReleaseDependencies(assetBundleName);
        return isLast;
    }

    /// <summary>Lets a bundle go with all that it needs, whoever still uses them.</summary>
    public void UnloadForceAssetBundle(string assetBundleName)
    {
        assetBundleName = RemapVariantName(assetBundleName);
        m_DependenciesDictionary.Remove(assetBundleName, out string[]? dependencies);
        foreach (string name in (string[])[.. dependencies ?? [], assetBundleName])
        {
            Drop(name);
        }
    }

    /// <summary>Lets all bundles go, whoever still uses them.</summary>
    public void UnloadAssetBundleAll()
    {
        m_DependenciesDictionary.Clear();
        foreach (string name in m_LoadedAssetBundleDictionary.Keys.ToArray())
        {
            Drop(name);
        }
    }

    /// <summary>For developers: each bundle that is here, and how many use it.</summary>
    public string Describe() => string.Join(
        '\n', m_LoadedAssetBundleDictionary.Select(static bundle => $"{bundle.Key} RC:{bundle.Value.referencedCount}").Prepend("Loaded Asset Bundle"));

    /// <summary>The bundle, when it and all that it needs are here.</summary>
    private LoadedAssetBundle? GetLoadedAssetBundle(string assetBundleName) =>
        m_DependenciesDictionary.GetValueOrDefault(assetBundleName, []).All(m_LoadedAssetBundleDictionary.ContainsKey)
            ? m_LoadedAssetBundleDictionary.GetValueOrDefault(assetBundleName)
            : null;

    /// <summary>The best wanted kind of a bundle that there are several of, such as "street.sd" and "street.hd".</summary>
    private string RemapVariantName(string assetBundleName)
    {
        string start = assetBundleName[..(assetBundleName.IndexOf('.') + 1)];
        return start.Length > 0 && IsExists(assetBundleName) && Array.Find(variants, variant => IsExists(start + variant)) is { } best
            ? start + best
            : assetBundleName;
    }

    /// <summary>Answers whether this starts a download.</summary>
    private bool LoadAssetBundleInternal(string assetBundleName, bool loadFlag)
    {
        if (m_LoadedAssetBundleDictionary.TryGetValue(assetBundleName, out LoadedAssetBundle? loaded))
        {
            loaded.referencedCount++;
            return false;
        }

        if (m_LoadingInfoDictionary.TryGetValue(assetBundleName, out LoadingInfo? loading))
        {
            loading.requestCount++;
            loading.loadFlag |= loadFlag;
            return false;
        }

        if (m_AssetBundleManifest?.GetValueOrDefault(assetBundleName) is not { } bundle)
        {
            Log.Error($"There is no bundle {assetBundleName}.");
            return false;
        }

        m_LoadingInfoDictionary.Add(assetBundleName, new LoadingInfo { loadFlag = loadFlag });
        Enqueue(new Request(assetBundleName, bundle));
        return true;
    }

    /// <summary>What was only to be brought into the cache with a bundle has to stay now, or to come again.</summary>
    private void KeepDependencies(string assetBundleName)
    {
        foreach (string dependency in m_DependenciesDictionary.GetValueOrDefault(assetBundleName, []))
        {
            if (m_LoadingInfoDictionary.TryGetValue(dependency, out LoadingInfo? loading))
            {
                loading.loadFlag = true;
            }
            else if (!m_LoadedAssetBundleDictionary.ContainsKey(dependency))
            {
                LoadAssetBundleInternal(dependency, true);
            }
        }
    }

    private bool Release(string assetBundleName)
    {
        if (m_LoadingInfoDictionary.TryGetValue(assetBundleName, out LoadingInfo? loading))
        {
            loading.requestCount--;
            return false;
        }

        if (!m_LoadedAssetBundleDictionary.TryGetValue(assetBundleName, out LoadedAssetBundle? loaded) || --loaded.referencedCount > 0)
        {
            return false;
        }

        Drop(assetBundleName);
        return true;
    }

    private void Drop(string assetBundleName)
    {
        if (m_LoadedAssetBundleDictionary.Remove(assetBundleName, out LoadedAssetBundle? loaded))
        {
            EngineHost.Current.Content.RemoveArchive(loaded.archive);
        }
    }

    private void ReleaseDependencies(string assetBundleName)
    {
        if (m_DependenciesDictionary.Remove(assetBundleName, out string[]? dependencies))
        {
            foreach (string dependency in dependencies)
            {
                Release(dependency);
            }
        }
    }

    private sealed class LoadingInfo
    {
        public int requestCount { get; set; } = 1;

        public bool loadFlag { get; set; }
    }

    private sealed class LoadedAssetBundle(ContentArchive archive, int referencedCount)
    {
        public ContentArchive archive { get; } = archive;

        public int referencedCount { get; set; } = referencedCount;
    }
}
