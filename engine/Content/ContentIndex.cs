using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Engine;

/// <summary>
/// All files of the content folder by path, without regard to case, and before them those of archives and of the program's own folder. What isn't in
/// them can't be read, so no path leads outside.
/// </summary>
internal sealed class ContentIndex
{
    private readonly ContentFolder m_Shipped;
    private readonly ContentFolder? m_More;
    private readonly List<ContentArchive> m_Archives = [];

    /// <summary>What archives have otherwise, by path. Replaced as a whole: loads beside the frames may be looking.</summary>
    private volatile Dictionary<string, string> m_Changed = [];

    /// <param name="folder">The content folder.</param>
    /// <param name="moreFolder">One whose files stand before all others.</param>
    /// <param name="faults">Hears of folders that aren't there.</param>
    public ContentIndex(string folder, string? moreFolder, FaultList faults)
    {
        m_Shipped = Open(folder, faults);
        m_More = moreFolder is null ? null : Open(moreFolder, faults);
    }

    /// <summary>Every path from the content folder, as it is written.</summary>
    public IEnumerable<string> Paths => m_Shipped.AllFiles.Union(m_Changed.Keys, StringComparer.OrdinalIgnoreCase).Union(m_More?.AllFiles ?? [], StringComparer.OrdinalIgnoreCase);

    /// <summary>Those of the files that lie in a folder itself.</summary>
    public IEnumerable<string> List(string folder) => (m_Shipped.FindFolder(folder)?.Files ?? []).Union(
        m_Changed.Keys.Where(path => path.LastIndexOf('/') == folder.Length && path.StartsWith(folder, StringComparison.OrdinalIgnoreCase)),
        StringComparer.OrdinalIgnoreCase).Union(m_More?.FindFolder(folder)?.Files ?? [], StringComparer.OrdinalIgnoreCase);

    /// <summary>A file's full path in the content folder, whatever stands before it.</summary>
    public string? FindShipped(string path) => Find(m_Shipped, path);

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
            if ((Find(m_More, path + ending) ?? m_Changed.GetValueOrDefault(path + ending) ?? FindShipped(path + ending)) is { } file)
            {
                return file;
            }
        }

        return null;
    }

    private static ContentFolder Open(string folder, FaultList faults)
    {
        if (!Directory.Exists(folder))
        {
            faults.Add(new FilePlace(folder, 0, 0), "there is no such folder");
        }

        return new ContentFolder(folder, "", faults);
    }

    private static string? Find(ContentFolder? folder, string path)
    {
        int slash = path.LastIndexOf('/');
        return (slash < 0 ? folder : folder?.FindFolder(path[..slash]))?.FindFile(path[(slash + 1)..]);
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
