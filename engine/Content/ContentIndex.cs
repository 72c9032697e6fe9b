using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// <summary>All files of the content folder by path, without regard to case, and before them those of archives. What isn't in it can't be read, so no path leads outside.</summary>
internal sealed class ContentIndex
{
    private readonly Dictionary<string, string> m_Shipped = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<ContentArchive> m_Archives = [];

    /// <summary>Replaced as a whole: loads beside the frames may be looking.</summary>
    private volatile Dictionary<string, string> m_Files;

    public ContentIndex(string folder, FaultList faults)
    {
        m_Files = m_Shipped;
        if (!Directory.Exists(folder))
        {
            faults.Add(new FilePlace(folder, 0, 0), "there is no such folder");
            return;
        }

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (!m_Shipped.TryAdd(path, file))
            {
                faults.Add(new FilePlace(path, 0, 0), "another file differs only in case");
            }
        }
    }

    /// <summary>Every path from the content folder, as it is written.</summary>
    public IEnumerable<string> Paths => m_Files.Keys;

    /// <summary>A file's full path in the content folder, whatever stands before it.</summary>
    public string? FindShipped(string path) => m_Shipped.GetValueOrDefault(path);

    public void Add(ContentArchive archive)
    {
        m_Archives.Add(archive);
        Combine();
    }

    public void Remove(ContentArchive archive)
    {
        m_Archives.Remove(archive);
        Combine();
    }

    /// <summary>The full path of the first that exists with one of the endings.</summary>
    public string? Find(string path, params ReadOnlySpan<string> endings)
    {
        foreach (string ending in endings)
        {
            if (m_Files.TryGetValue(path + ending, out string? file))
            {
                return file;
            }
        }

        return null;
    }

    private void Combine()
    {
        Dictionary<string, string> files = new(m_Shipped, m_Shipped.Comparer);
        foreach (ContentArchive archive in m_Archives)
        {
            foreach ((string path, string file) in archive.Changed)
            {
                files[path] = file;
            }
        }

        m_Files = files;
    }
}
