using System;
using System.IO;

namespace Engine;

/// <summary>Writes files so that a crash leaves the old one or the new one, never half of one.</summary>
public static class AtomicFile
{
    /// <param name="path">Its folder is made if need be.</param>
    /// <param name="content">All that the file will hold.</param>
    /// <param name="isPrivate">Only the user who runs the program can read it.</param>
    public static void Write(string path, byte[] content, bool isPrivate = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        string temporary = path + ".new";
        FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
        if (isPrivate && !OperatingSystem.IsWindows())
        {
            // The mode counts only for a file that is made here.
            File.Delete(temporary);
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        using (FileStream stream = new(temporary, options))
        {
            stream.Write(content);
            stream.Flush(flushToDisk: true);
        }

        File.Move(temporary, path, overwrite: true);
    }
}
