using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;

namespace Tests;

/// <summary>The game's own program with a player of its own, played by <see cref="ProgramPlayer"/> and killed at any moment.</summary>
internal sealed class GameProgram : IDisposable
{
    /// <summary>The variable that says what the player is to do.</summary>
    public const string Aim = "MACHIMEKURI_AIM";

    /// <summary>What the player says when that begins.</summary>
    public const string Now = "now";

    private readonly string m_Home = Directory.CreateTempSubdirectory("machimekuri-").FullName;

    public string DataFolder => Path.Combine(m_Home, "data", "machimekuri");

    public string CacheFolder => Path.Combine(m_Home, "cache", "machimekuri");

    /// <summary>Starts it, and kills it so long after the player has come to his aim.</summary>
    /// <returns>What the player has said, and what the game has logged.</returns>
    public (List<string> Said, List<string> Log) Run(string aim, TimeSpan time)
    {
        VirtualScreen.Start();
        ProcessStartInfo start = new(Path.Combine(AppContext.BaseDirectory, "machimekuri"), ["--language", "English"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = VirtualScreen.Display;
        start.Environment["XDG_DATA_HOME"] = Path.Combine(m_Home, "data");
        start.Environment["XDG_CACHE_HOME"] = Path.Combine(m_Home, "cache");
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(GameProgram).Assembly.Location;
        start.Environment[Aim] = aim;
        using Process game = Process.Start(start)!;
        using ManualResetEventSlim isThere = new(aim.Length == 0);
        List<string> said = [];
        List<string> log = [];
        Task reading = Task.WhenAll(
            Read(game.StandardOutput, line =>
            {
                said.Add(line);
                if (line == Now)
                {
                    isThere.Set();
                }
            }),
            Read(game.StandardError, log.Add));

        Patience patience = new();
        while (!isThere.Wait(100) && !game.HasExited && !patience.IsOver)
        {
        }

        bool isLate = !isThere.IsSet;
        Thread.Sleep(isLate ? TimeSpan.Zero : time);
        bool hasEnded = game.HasExited;
        game.Kill();
        game.WaitForExit();
        reading.Wait();
        return !isLate && !hasEnded ? (said, log)
            : throw new TimeoutException($"The game {(hasEnded ? $"has ended by itself with {game.ExitCode}" : "doesn't get there")}. Said: {string.Join(", ", said)}. Log: {string.Join('\n', log)}");
    }

    public void Dispose() => Directory.Delete(m_Home, recursive: true);

    private static async Task Read(StreamReader lines, Action<string> take)
    {
        while (await lines.ReadLineAsync() is { } line)
        {
            take(line);
        }
    }
}
