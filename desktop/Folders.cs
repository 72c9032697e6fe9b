using System;
using System.IO;

namespace Desktop;

/// <summary>Where the game keeps things, by the platform's convention.</summary>
/// <param name="name">Of the folders that are this program's own.</param>
internal sealed class Folders(string name)
{
    public static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    public string Data => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name);

    public static string Pictures => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "まちめくり");

    public string Cache => Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache ? Path.Combine(cache, name)
        : OperatingSystem.IsLinux() ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", name)
        : Path.Combine(Data, "cache");
}
