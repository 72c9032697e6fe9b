using System.IO;

namespace App.PackedFile;

/// <summary>An archive: where it comes from, and where on the disk it belongs.</summary>
public sealed record UriAndFilePath(string uri, string installPath)
{
    public bool IsExistFile() => File.Exists(installPath);
}
