using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using App.Network.Entity.Common;

namespace Server.Downloads;

/// <summary>The versions of the data that the game downloads: each is the hash of its files.</summary>
internal sealed class Versions(LocalServerOptions options)
{
    private readonly Lazy<Meta> m_Meta = new(() => new Meta
    {
        status = 200,
        appVersion = "1.0.0",
        masterDataVersion = (BitConverter.ToInt32(Hash(options.TablesFolder)) & int.MaxValue).ToString(),
        assetBundleVersion = Name(Hash(Path.Combine(options.ContentFolder, "Prefabs"))),
        soundVersion = Name(Hash(Path.Combine(options.ContentFolder, "Sounds"))),
    });

    /// <summary>The head of every answer.</summary>
    public Meta Meta => m_Meta.Value;

    public App.Network.Entity.Meta.Versions Data => new()
    {
        masterDataVersion = int.Parse(Meta.masterDataVersion),
        assetBundleVersion = Meta.assetBundleVersion,
        soundVersion = Meta.soundVersion,
    };

    private static byte[] Hash(string folder)
    {
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        IEnumerable<string> files = Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories) : [];
        foreach (string file in files.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(folder, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }

        return hash.GetHashAndReset();
    }

    private static string Name(byte[] hash) => Convert.ToHexStringLower(hash.AsSpan(0, 8));
}
