using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;

namespace Engine;

/// <summary>A folder of content. It is read when something in it is asked for first: the start needs few of them.</summary>
/// <param name="fullPath">Where it is.</param>
/// <param name="path">From the content folder; empty for that itself.</param>
/// <param name="faults">Hears of files that differ only in case.</param>
internal sealed class ContentFolder(string fullPath, string path, FaultList faults)
{
    private readonly Lock m_Lock = new();
    private readonly Dictionary<string, string> m_Files = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, ContentFolder> m_Folders = new(StringComparer.OrdinalIgnoreCase);
    private volatile bool m_IsRead;

    /// <summary>The paths of what lies in it itself, as they are written.</summary>
    public IEnumerable<string> Files => Read().m_Files.Keys.Select(PathOf);

    public IEnumerable<string> AllFiles => Files.Concat(m_Folders.Values.SelectMany(folder => folder.AllFiles));

    /// <summary>The full path of one of its files.</summary>
    public string? FindFile(string name) => Read().m_Files.GetValueOrDefault(name);

    /// <summary>A folder in it, by the way there.</summary>
    public ContentFolder? FindFolder(string way)
    {
        ContentFolder? found = this;
        foreach (string name in way.Split('/'))
        {
            found = found?.Read().m_Folders.GetValueOrDefault(name);
        }

        return found;
    }

    private string PathOf(string name) => path.Length == 0 ? name : $"{path}/{name}";

    private ContentFolder Read()
    {
        if (!m_IsRead)
        {
            lock (m_Lock)
            {
                if (!m_IsRead && Directory.Exists(fullPath))
                {
                    ReadEntries();
                }

                m_IsRead = true;
            }
        }

        return this;
    }

    private void ReadEntries()
    {
        foreach (FileSystemInfo entry in new DirectoryInfo(fullPath).EnumerateFileSystemInfos())
        {
            bool isNew = entry is DirectoryInfo
                ? m_Folders.TryAdd(entry.Name, new ContentFolder(entry.FullName, PathOf(entry.Name), faults))
                : m_Files.TryAdd(entry.Name, entry.FullName);
            if (!isNew)
            {
                faults.Add(new FilePlace(PathOf(entry.Name), 0, 0), "another file differs only in case");
            }
        }
    }
}
