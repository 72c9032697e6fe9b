using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.Network.Entity.AssetBundle;
using Server.Http;

namespace Server.Downloads;

/// <summary>What the game downloads of its content, a bundle for each file, and the bundle that lists them all.</summary>
internal sealed class AssetBundles
{
    private const string ManifestName = "AssetBundles";

    private static readonly string[] s_Folders = ["Prefabs/Objects/Monsters", "ActionData/Monsters", "Prefabs/Effects"];

    private readonly Dictionary<string, byte[]> m_Bundles = [];

    public AssetBundles(string contentFolder)
    {
        foreach (string folder in s_Folders.Where(folder => Directory.Exists(Path.Combine(contentFolder, folder))))
        {
            // An editor may keep backups beside them.
            foreach (string file in Directory.EnumerateFiles(Path.Combine(contentFolder, folder), "*.xml"))
            {
                string name = $"{folder}/{Path.GetFileNameWithoutExtension(file)}".ToLowerInvariant();
                m_Bundles.Add(name, Zip.Pack([($"{folder}/{Path.GetFileName(file)}", File.ReadAllBytes(file))]));
            }
        }

        Manifest manifest = new()
        {
            bundles =
            [
                .. m_Bundles.OrderBy(bundle => bundle.Key, StringComparer.Ordinal)
                    .Select(bundle => new Bundle { name = bundle.Key, hash = Zip.HashOf(bundle.Value), size = bundle.Value.Length }),
            ],
        };
        byte[] list = Zip.Pack([(Manifest.FileName, JsonText.WriteBytes(manifest))]);
        m_Bundles.Add(ManifestName, list);
        Version = Zip.HashOf(list);
    }

    /// <summary>Another one as soon as any bundle differs.</summary>
    public string Version { get; }

    /// <summary>A bundle by its name, the list of all under its own.</summary>
    public byte[]? Find(string name) => m_Bundles.GetValueOrDefault(name);
}
