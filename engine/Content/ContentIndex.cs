using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// <summary>All files of the content folder by path, without regard to case. What isn't in it can't be read, so no path leads outside.</summary>
internal sealed class ContentIndex
{
    private readonly Dictionary<string, string> m_Files = new(StringComparer.OrdinalIgnoreCase);

    public ContentIndex(string folder, FaultList faults)
    {
        if (!Directory.Exists(folder))
        {
            faults.Add(new FilePlace(folder, 0, 0), "there is no such folder");
            return;
        }

        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (!m_Files.TryAdd(path, file))
            {
                faults.Add(new FilePlace(path, 0, 0), "another file differs only in case");
            }
        }
    }

    /// <summary>Every path from the content folder, as it is written.</summary>
    public IEnumerable<string> Paths => m_Files.Keys;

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
}
