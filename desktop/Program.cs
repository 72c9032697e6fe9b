using System;
using System.IO;
using System.Runtime.InteropServices;
using System.Threading;
using App.General;
using App.Network;
using Engine;
using Engine.Native;

namespace Desktop;

/// <summary>Runs the game in a window. Another program may do so with a setup of its own.</summary>
public static class Program
{
    /// <summary>Exit code where there is no display or a library is missing.</summary>
    private const int NoWindow = 3;

    private const int WrongArguments = 2;

    /// <summary>What ends the game like its close button: logging out, shutting down, Ctrl+C. Everyone hears of it, and settings are saved.</summary>
    private static readonly PosixSignal[] s_Endings = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];

    /// <summary>Kept, or they would end with the next collection.</summary>
    private static PosixSignalRegistration[] s_Listening = [];

    /// <summary>Until the window is closed.</summary>
    /// <returns>The exit code.</returns>
    public static int Run(string[] words, Setup setup)
    {
        if (Arguments.Read(words) is not { } arguments)
        {
            bool isAsked = words is ["--help"];
            (isAsked ? Console.Out : Console.Error).WriteLine(Arguments.Usage);
            return isAsked ? 0 : WrongArguments;
        }

        Log.Written += WriteLog;

        // The game gets ready while the window opens; either takes about as long. A plain thread is there sooner than a task.
        EngineHost? started = null;
        Thread game = new(() => started = StartGame(arguments, setup)) { IsBackground = true };
        game.Start();
        try
        {
            using Window window = new("まちめくり", new Color(0.09f, 0.13f, 0.22f));
            game.Join();
            using EngineHost host = started!;
            window.Show(host);

            // The first frame doesn't wait for it.
            host.Post(() => host.Post(() => ShowIcon(window)));
            using SoundDevice sound = new(host);
            using OwnServer? server = arguments.Server is null ? new OwnServer(host, setup.IsForDevelopers) : null;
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

    private static int Main(string[] words) => Run(words, new Setup());

    private static void ShowIcon(Window window)
    {
        using Stream icon = typeof(Program).Assembly.GetManifestResourceStream("Icon.png")!;
        window.SetIcon(icon);
    }

    private static EngineHost StartGame(Arguments arguments, Setup setup)
    {
        Folders folders = new(setup.FolderName);
        EngineHost host = new(new EngineOptions
        {
            ContentFolder = Folders.Content,
            MoreContentFolder = setup.MoreContentFolder,
            DataFolder = folders.Data,
            CacheFolder = folders.Cache,
            PictureFolder = Folders.Pictures,
            Game = typeof(GameStart).Assembly,
            LoadsOffFrame = true,
            RandomSeed = Environment.TickCount,
            Home = GameStart.Home,
        });
        s_Listening = Array.ConvertAll(s_Endings, ending => PosixSignalRegistration.Create(ending, signal =>
        {
            signal.Cancel = true;
            host.Quit();
        }));
        NetworkConfig.Server = arguments.Server ?? "";
        host.Devices.HasMishaps = arguments.HasMishaps;
        host.Devices.Social = new TownWall();
        if (arguments.Track is not null)
        {
            FollowTrack(host, arguments.Track);
        }

        GameStart.Run(host, arguments.Language, setup.FirstScreen);
        setup.Started?.Invoke(host);

        // A frame that nobody sees, so that the first one on the screen finds its code ready.
        host.Step(0);
        return host;
    }

    private static void FollowTrack(EngineHost host, string file)
    {
        try
        {
            host.Devices.Walker.Follow(Track.Read(file));
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Error($"The track can't be followed: {failure.Message}");
        }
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
