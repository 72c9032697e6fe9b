using System;
using System.IO;
using Desktop;

namespace App.Development;

/// <summary>Runs the game with the developers' tools, and with players of its own.</summary>
public static class Program
{
    /// <summary>What the tools show, beside the program.</summary>
    public static string ContentFolder => Path.Combine(AppContext.BaseDirectory, "debug");

    private static int Main(string[] words) => Desktop.Program.Run(words, new Setup
    {
        FolderName = "machimekuri-debug",
        MoreContentFolder = ContentFolder,
        FirstScreen = "DebugSetting",
        IsForDevelopers = true,
        Started = static host => host.Scenes.LoadResident("Tools"),
    });
}
