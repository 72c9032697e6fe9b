/*
 * Plays the server's side for the bundle tests: Add zips one text file under a bundle's name, and
 * Respond finds the answer by the end of the address. The manifest is built anew at each request,
 * so it lists what has been added up to then.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;
using App.Network.Entity.AssetBundle;
using Fwk.Serialization;

namespace Tests;

/// <summary>Bundles as the game's server packs them, with a manifest that lists them.</summary>
internal sealed class BundleShelf
{
    private readonly Dictionary<string, byte[]> m_Zips = [];
    private readonly Dictionary<string, string[]> m_Dependencies = [];

    /// <summary>What is sent in place of a bundle.</summary>
    public Dictionary<string, Answer> Faults { get; } = [];

    public void Add(string name, string file, string text, params string[] dependencies)
    {
        // Both entries are needed, since the manifest looks up the dependencies of every zip.
        m_Zips[name] = Pack(file, text);
        m_Dependencies[name] = dependencies;
    }

    /// <param name="asked">Its address ends with a bundle's name.</param>
    public Answer Respond(Asked asked)
    {
        // Skips the four characters of "/v1/", so "/v1/prefabs/new/lamp" gives "prefabs/new/lamp".
        string name = asked.Url[(asked.Url.IndexOf("/v1/", StringComparison.Ordinal) + 4)..];
        // Remove makes a fault answer only once. It is looked up first, so the manifest can fail
        // too.
        return Faults.Remove(name, out Answer? fault) ? fault
            : name == "AssetBundles" ? new Answer(200, Pack(Manifest.FileName, WriteManifest()))
            : m_Zips.TryGetValue(name, out byte[]? zip) ? new Answer(200, zip)
            : new Answer(404, "");
    }

    private static byte[] Pack(string file, string text)
    {
        MemoryStream zip = new();
        // The archive writes its directory when it is disposed, so the bytes may only be taken
        // after this block.
        using (ZipArchive archive = new(zip, ZipArchiveMode.Create))
        using (StreamWriter writer = new(archive.CreateEntry(file).Open()))
        {
            writer.Write(text);
        }

        return zip.ToArray();
    }

    /// <summary>
    /// The hash covers the zipped bytes: the first 16 of SHA-256, as 32 lowercase hex digits.
    /// </summary>
    private string WriteManifest() => new Json<Manifest>().Serialize(new Manifest
    {
        bundles =
        [
            .. m_Zips.Select(bundle => new Bundle
            {
                name = bundle.Key,
                hash = Convert.ToHexStringLower(SHA256.HashData(bundle.Value).AsSpan(0, 16)),
                size = bundle.Value.Length,
                dependencies = m_Dependencies[bundle.Key],
            }),
        ],
    });
}
