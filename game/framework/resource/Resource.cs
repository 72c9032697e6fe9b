using System;
using System.Collections.Generic;
using System.IO;
using Fwk.Core;

namespace Fwk.Resource;

/// <summary>Loads anything by its path, from a downloaded bundle or else from what is built in, and counts who uses it.</summary>
public static class Resource
{
    /// <summary>The bundle or path that each loaded asset came from.</summary>
    private static readonly Dictionary<object, (string name, bool isBundle)> m_AssetDictionary = new(ReferenceEqualityComparer.Instance);

    /// <summary>Hands over the asset, or nothing, on a later frame. Each asset got is given back with <see cref="Unload(object?)"/>.</summary>
    public static void Load<T>(string filepath, Action<T?>? onFinish)
        where T : class => Load(filepath, false, onFinish);

    /// <param name="oneshot">The asset is given back right after the callback.</param>
    public static void Load<T>(string filepath, bool oneshot, Action<T?>? onFinish)
        where T : class
    {
        AssetBundleManager? bundles = AssetBundleManager.instance;
        string path = filepath.ToLowerInvariant();
        string directory = (Path.GetDirectoryName(path) ?? "").Replace('\\', '/');
        if (bundles is not null && bundles.IsExists(path))
        {
            bundles.LoadAssetAsync<T>(path, Path.GetFileNameWithoutExtension(path), asset => Finish(path, true, asset));
        }
        else if (bundles is not null && bundles.IsExists(directory))
        {
            bundles.LoadAssetAsync<T>(directory, Path.GetFileNameWithoutExtension(filepath), asset => Finish(directory, true, asset));
        }
        else
        {
            ResourceLoader.instance?.Load<T>(filepath, asset => Finish(filepath, false, asset));
        }

        void Finish(string name, bool isBundle, T? asset)
        {
            if (asset is not null)
            {
                m_AssetDictionary.TryAdd(asset, (name, isBundle));
            }

            try
            {
                onFinish.Call(asset);
            }
            finally
            {
                Unload(asset, oneshot);
            }
        }
    }

    /// <summary>Gives back one load of an asset. What wasn't loaded here is left alone.</summary>
    public static void Unload(object? asset)
    {
        if (Utilities.IsNull(asset) || !m_AssetDictionary.TryGetValue(asset, out (string name, bool isBundle) origin))
        {
            return;
        }

        bool? isLast = origin.isBundle ? AssetBundleManager.instance?.UnloadAssetBundle(origin.name) : ResourceLoader.instance?.Unload(origin.name);
        if (isLast ?? true)
        {
            m_AssetDictionary.Remove(asset);
        }
    }

    public static void Unload(object? asset, bool oneshot)
    {
        if (oneshot)
        {
            Unload(asset);
        }
    }

    /// <summary>Forgets everything that is built in, whoever uses it.</summary>
    public static void UnloadAll()
    {
        ResourceLoader.instance?.UnloadAll();
        m_AssetDictionary.Clear();
    }
}
