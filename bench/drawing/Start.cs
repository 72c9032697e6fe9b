/*
 * Compares whole processes: the game, told to end after one frame, against this program run as
 * EmptyWindow. Run starts one and waits for its end, so a time covers start, frame and shutdown.
 * The home folder decides whether the cache is cold or warm.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using Tests;

namespace Bench;

/// <summary>From starting the game to its first frame, against a program that only opens a window.</summary>
internal static class Start
{
    private const int Runs = 60;

    public static IEnumerable<Figure> Measure()
    {
        // Comes first, as Run hands the screen's name to each process.
        VirtualScreen.Start();
        string game = Path.Combine(AppContext.BaseDirectory, "game", OperatingSystem.IsWindows() ? "machimekuri.exe" : "machimekuri");
        string home = Directory.CreateTempSubdirectory().FullName;
        string warm = Path.Combine(home, "warm");
        void Empty() => Run(Environment.ProcessPath!, EmptyWindow.Argument, home);
        // A folder with a new name for each run, so the game finds no cache there.
        void First() => Run(game, "--frames 1", Path.Combine(home, Guid.NewGuid().ToString()));
        void Again() => Run(game, "--frames 1", warm);

        // Long enough for the first screen's pictures to reach the cache.
        Run(game, "--frames 90", warm);
        // One run outside the timing, so that the first timed one doesn't pay for reading the
        // program from disk.
        Empty();
        yield return new Figure("Start: first frame against an empty window, nothing in the cache", Sampling.Ratio(Runs, First, Empty), 2.5);
        yield return new Figure("Start: the same with a warm cache", Sampling.Ratio(Runs, Again, Empty), 1.5);
        Directory.Delete(home, recursive: true);
    }

    private static void Run(string program, string arguments, string home)
    {
        ProcessStartInfo start = new(program, arguments) { RedirectStandardError = true };
        start.Environment["DISPLAY"] = VirtualScreen.Display;
        start.Environment["XDG_CACHE_HOME"] = Path.Combine(home, "cache");
        start.Environment["XDG_DATA_HOME"] = Path.Combine(home, "data");
        using Process process = Process.Start(start)!;
        // Read to the end before waiting: a process that fills the pipe would block, and
        // WaitForExit would never return.
        string errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
        {
            throw new InvalidOperationException($"{program} {arguments} ended with {process.ExitCode}: {errors}");
        }
    }
}
