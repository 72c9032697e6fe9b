using System;
using System.IO;

namespace Tests;

/// <summary>The game's own content in a folder to which a test adds files of its own.</summary>
internal static class RealContent
{
    public static string Folder { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static void LinkInto(string folder)
    {
        foreach (string entry in Directory.EnumerateFileSystemEntries(Folder))
        {
            File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(entry)), entry);
        }
    }
}
