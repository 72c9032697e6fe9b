using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;

namespace Engine;

/// <summary>A zip of content files that came after the game. As long as the library has it, they stand before those of the content folder.</summary>
public sealed class ContentArchive
{
    private readonly List<string> m_Paths = [];
    private readonly Dictionary<string, string> m_Changed = new(StringComparer.OrdinalIgnoreCase);

    private ContentArchive()
    {
    }

    /// <summary>Every file in it, by its path from the content folder.</summary>
    public IReadOnlyList<string> Paths => m_Paths;

    /// <summary>Where those files lie that the content folder lacks or has otherwise. Most archives hold what the game has, and change nothing.</summary>
    internal IReadOnlyDictionary<string, string> Changed => m_Changed;

    /// <summary>Fails when the zip is damaged or names a file outside the folder.</summary>
    internal static ContentArchive Read(string zip, string folder, ContentIndex index)
    {
        ContentArchive archive = new();
        using ZipArchive files = ZipFile.OpenRead(zip);
        foreach (ZipArchiveEntry entry in files.Entries)
        {
            string file = Path.GetFullPath(entry.FullName, folder);
            if (!file.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            {
                throw new InvalidDataException($"{zip}: '{entry.FullName}' lies outside.");
            }

            using MemoryStream content = new();
            using (Stream stream = entry.Open())
            {
                stream.CopyTo(content);
            }

            archive.m_Paths.Add(entry.FullName);
            if (index.FindShipped(entry.FullName) is not { } shipped || !content.ToArray().AsSpan().SequenceEqual(File.ReadAllBytes(shipped)))
            {
                AtomicFile.Write(file, content.ToArray());
                archive.m_Changed.Add(entry.FullName, file);
            }
        }

        return archive;
    }
}
