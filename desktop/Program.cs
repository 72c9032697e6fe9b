using System;
using System.Threading;
using System.Threading.Tasks;
using App.General;
using Engine;
using Engine.Native;

namespace Desktop;

internal static class Program
{
    /// <summary>Exit code where there is no display or a library is missing.</summary>
    private const int NoWindow = 3;

    private const int WrongArguments = 2;

    private static int Main(string[] words)
    {
        if (Arguments.Read(words) is not { } arguments)
        {
            Console.Error.WriteLine(Arguments.Usage);
            return WrongArguments;
        }

        Log.Written += WriteLog;

        // The game gets ready while the window opens; either takes about as long. A thread of its own is there sooner than the pool.
        Task<EngineHost> game = Task.Factory.StartNew(() => StartGame(arguments), CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        try
        {
            using Window window = new("まちめくり", new Color(0.09f, 0.13f, 0.22f));
            using EngineHost host = game.GetAwaiter().GetResult();
            window.Show(host);
            using SoundDevice sound = new(host);
            MainLoop.Run(host, window, arguments.Frames ?? int.MaxValue);
            return 0;
        }
        catch (WindowFailure failure)
        {
            bool hasDisplay = !OperatingSystem.IsLinux() || HasVariable("DISPLAY") || HasVariable("WAYLAND_DISPLAY");
            string advice = hasDisplay ? "If a library is missing, ./play installs it when run as root" : "Start the game from a desktop, or with xvfb-run";
            Console.Error.WriteLine($"No window can be opened ({failure.Message}). {advice}.");
            return NoWindow;
        }
    }

    private static EngineHost StartGame(Arguments arguments)
    {
        EngineHost host = new(new EngineOptions
        {
            ContentFolder = Folders.Content,
            DataFolder = Folders.Data,
            CacheFolder = Folders.Cache,
            Game = typeof(GameStart).Assembly,
            LoadsOffFrame = true,
            RandomSeed = Environment.TickCount,
        });
        GameStart.Run(host, arguments.Language);

        // A frame that nobody sees, so that the first one on the screen finds its code ready.
        host.Step(0);
        return host;
    }

    private static bool HasVariable(string name) => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name));

    private static void WriteLog(LogEntry entry)
    {
        Console.Error.WriteLine($"{entry.Level}: {entry.Message}");
        if (entry.Trace is not null)
        {
            Console.Error.WriteLine(entry.Trace);
        }
    }
}
