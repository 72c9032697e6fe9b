using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;

namespace Server.Downloads;

/// <summary>Packs what the game downloads. The same files always make the same bytes, so that their hash is a version.</summary>
public static class Zip
{
    private static readonly DateTimeOffset s_Always = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static byte[] Pack(IEnumerable<(string Path, byte[] Content)> files)
    {
        using MemoryStream zip = new();
        using (ZipArchive archive = new(zip, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach ((string path, byte[] content) in files.OrderBy(file => file.Path, StringComparer.Ordinal))
            {
                ZipArchiveEntry entry = archive.CreateEntry(path);
                entry.LastWriteTime = s_Always;
                using Stream stream = entry.Open();
                stream.Write(content);
            }
        }

        return zip.ToArray();
    }

    /// <summary>By which the game knows a zip to be whole and the right one: the first half of its SHA-256, in 32 small hex digits.</summary>
    public static string HashOf(byte[] zip) => Convert.ToHexStringLower(SHA256.HashData(zip).AsSpan(0, 16));
}
