using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Engine;

/// <summary>All files of the content folder by path, without regard to case, and before them those of archives. What isn't in it can't be read, so no path leads outside.</summary>
internal sealed class ContentIndex
{
    private readonly ContentFolder m_Shipped;
    private readonly List<ContentArchive> m_Archives = [];

    /// <summary>What archives have otherwise, by path. Replaced as a whole: loads beside the frames may be looking.</summary>
    private volatile Dictionary<string, string> m_Changed = [];

    public ContentIndex(string folder, FaultList faults)
    {
        m_Shipped = new ContentFolder(folder, "", faults);
        if (!Directory.Exists(folder))
        {
            faults.Add(new FilePlace(folder, 0, 0), "there is no such folder");
        }
    }

    /// <summary>Every path from the content folder, as it is written.</summary>
    public IEnumerable<string> Paths => m_Shipped.AllFiles.Union(m_Changed.Keys, StringComparer.OrdinalIgnoreCase);

    /// <summary>Those of the files that lie in a folder itself.</summary>
    public IEnumerable<string> List(string folder) => (m_Shipped.FindFolder(folder)?.Files ?? []).Union(
        m_Changed.Keys.Where(path => path.LastIndexOf('/') == folder.Length && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase)),
        StringComparer.OrdinalIgnoreCase);

    /// <summary>A file's full path in the content folder, whatever stands before it.</summary>
    public string? FindShipped(string path)
    {
        int slash = path.LastIndexOf('/');
        return (slash < 0 ? m_Shipped : m_Shipped.FindFolder(path[..slash]))?.FindFile(path[(slash + 1)..]);
    }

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
            if ((m_Changed.GetValueOrDefault(path + ending) ?? FindShipped(path + ending)) is { } file)
            {
                return file;
            }
        }

        return null;
    }

    private void Combine()
    {
        Dictionary<string, string> changed = new(StringComparer.OrdinalIgnoreCase);
        foreach ((string path, string file) in m_Archives.SelectMany(archive => archive.Changed))
        {
            changed[path] = file;
        }

        m_Changed = changed;
    }
}
