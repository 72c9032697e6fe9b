using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;

namespace Engine;

/// <summary>A zip file, read whole. Its files stay in memory; none is ever written to the disk by its name.</summary>
public sealed class Archive
{
    /// <summary>What promises more is none of ours.</summary>
    private const long MostBytes = 256 << 20;

    private readonly Dictionary<string, byte[]> m_Files = new(StringComparer.Ordinal);

    /// <param name="zip">Its bytes.</param>
    /// <param name="hash">What <see cref="HashOf"/> must give; none takes any archive that can be read.</param>
    /// <exception cref="InvalidDataException">It is damaged, or another one.</exception>
    public Archive(byte[] zip, string? hash = null)
    {
        if (hash is not null && hash != HashOf(zip))
        {
            throw new InvalidDataException("The archive is damaged or another one.");
        }

        using ZipArchive archive = new(new MemoryStream(zip), ZipArchiveMode.Read);
        long left = MostBytes;
        foreach (ZipArchiveEntry entry in archive.Entries)
        {
            left -= entry.Length is >= 0 and <= MostBytes ? entry.Length : MostBytes + 1;
            if (left < 0)
            {
                throw new InvalidDataException("The archive is too large.");
            }

            byte[] file = new byte[entry.Length];
            using Stream stream = entry.Open();
            if (stream.ReadAtLeast(file, file.Length, throwOnEndOfStream: false) < file.Length)
            {
                throw new InvalidDataException($"{entry.FullName} is cut short.");
            }

            m_Files[entry.FullName] = file;
        }
    }

    /// <summary>What tells an archive from every other: the first half of its SHA-256, in 32 small hex digits.</summary>
    public static string HashOf(byte[] zip) => Convert.ToHexStringLower(SHA256.HashData(zip).AsSpan(0, 16));

    public byte[]? Find(string file) => m_Files.GetValueOrDefault(file);

    /// <summary>All files of a folder, by name.</summary>
    public (string Path, byte[] Content)[] List(string folder) =>
        [.. m_Files.Where(file => file.Key.StartsWith(folder + '/', StringComparison.Ordinal)).OrderBy(file => file.Key, StringComparer.Ordinal)
            .Select(file => (file.Key, file.Value))];
}
