using System;
using System.IO;

namespace Desktop;

/// <summary>Where the game keeps things, by the platform's convention.</summary>
internal static class Folders
{
    private const string Game = "machimekuri";

    public static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    public static string Data => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), Game);

    public static string Pictures => Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "まちめくり");

    public static string Cache => Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } cache ? Path.Combine(cache, Game)
        : OperatingSystem.IsLinux() ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", Game)
        : Path.Combine(Data, "cache");
}
