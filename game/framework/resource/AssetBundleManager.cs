using System;
using Fwk.Core;

namespace Fwk.Resource;

/// <summary>The downloaded bundles by name. There are none: everything is built in.</summary>
public class AssetBundleManager : SingletonBehaviour<AssetBundleManager>
{
    public virtual bool IsExists(string assetBundleName) => false;

    /// <summary>Takes one reference of the bundle and gives the asset on a later frame, or nothing when the bundle lacks it.</summary>
    public virtual void LoadAssetAsync<T>(string assetBundleName, string assetName, Action<T?> onFinish)
        where T : class => throw new InvalidOperationException($"There is no bundle {assetBundleName}.");

    public virtual void LoadLevelAsync(string assetBundleName, string levelName, bool isAdditive, Action onFinish) =>
        throw new InvalidOperationException($"There is no bundle {assetBundleName}.");

    /// <summary>Gives one reference back; answers whether that was the last.</summary>
    public virtual bool UnloadAssetBundle(string assetBundleName) => false;
}
