using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;

namespace Server.Downloads;

/// <summary>The master tables as files, read once, so that their version always is that of what is sent.</summary>
internal sealed class MasterFiles
{
    private readonly Dictionary<string, byte[]> m_Files;

    public MasterFiles(string folder)
    {
        m_Files = Directory.GetFiles(folder, "*.pbf").ToDictionary(file => Path.GetFileName(file), File.ReadAllBytes);
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach ((string name, byte[] content) in m_Files.OrderBy(file => file.Key, StringComparer.Ordinal))
        {
            hash.AppendData(SHA256.HashData(content));
        }

        Version = BitConverter.ToInt32(hash.GetHashAndReset()) & int.MaxValue;
    }

    /// <summary>The game keeps it as a number.</summary>
    public int Version { get; }

    public byte[]? Find(string name) => m_Files.GetValueOrDefault(name);
}
