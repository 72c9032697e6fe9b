using System;
using System.IO;
using Engine;

namespace Fwk.Network;

/// <summary>Keeps downloaded bundles on disk under their hashes, so that each is fetched once.</summary>
public static class BundleCache
{
    private static string folder => Path.Combine(EngineHost.Current.Options.CacheFolder, "Bundles");

    public static void Clear()
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Where the bundle with that hash lies, or will.</summary>
    internal static string PathOf(UInt128 hash) => Path.Combine(folder, $"{hash:x32}.zip");

    /// <summary>Two bundles with the same content may come at once.</summary>
    internal static string GetTemporaryPath() => Path.Combine(folder, Path.GetRandomFileName());
}
