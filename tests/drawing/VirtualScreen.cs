using System;
using System.Diagnostics;
using SDL;

namespace Tests;

/// <summary>Starts a virtual screen for the whole test run where there is no real one.</summary>
internal static class VirtualScreen
{
    private static Process? s_Server;

    public static void Start()
    {
        if (s_Server is not null || Environment.GetEnvironmentVariable("DISPLAY") is { Length: > 0 })
        {
            return;
        }

        ProcessStartInfo start = new("Xvfb", "-displayfd 1 -screen 0 1280x1024x24 -nolisten tcp -noreset") { RedirectStandardOutput = true, RedirectStandardError = true };
        s_Server = Process.Start(start)!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => s_Server.Kill();
        string number = s_Server.StandardOutput.ReadLine() ?? throw new InvalidOperationException(s_Server.StandardError.ReadToEnd());

        // The window library reads the process's own environment, which .NET only copies.
        SDL3.SDL_setenv_unsafe("DISPLAY", $":{number}", 1);
    }
}
