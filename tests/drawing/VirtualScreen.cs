using System;
using System.Diagnostics;
using SDL;

namespace Tests;

/// <summary>Starts a virtual screen for the whole test run where there is no real one.</summary>
internal static class VirtualScreen
{
    /// <summary>The name of the screen that windows open on.</summary>
    public static string Display { get; private set; } = Environment.GetEnvironmentVariable("DISPLAY") ?? "";

    public static void Start()
    {
        if (Display.Length > 0)
        {
            return;
        }

        ProcessStartInfo start = new("Xvfb", "-displayfd 1 -screen 0 1280x1024x24 -nolisten tcp -noreset") { RedirectStandardOutput = true, RedirectStandardError = true };
        Process server = Process.Start(start)!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Kill();
        string number = server.StandardOutput.ReadLine() ?? throw new InvalidOperationException(server.StandardError.ReadToEnd());

        // The window library reads the process's own environment, which .NET only copies.
        Display = $":{number}";
        SDL3.SDL_setenv_unsafe("DISPLAY", Display, 1);
    }
}
