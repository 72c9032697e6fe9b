using System;
using System.IO;
using System.Runtime.Loader;
using System.Threading;
using Engine;
using Fwk.Scene;
using Tests;

/// <summary>.NET calls it in the game's own program, before the game, when a test names this assembly in DOTNET_STARTUP_HOOKS.</summary>
#pragma warning disable CA1050 // .NET looks for it outside of all namespaces.
internal static class StartupHook
{
    public static void Initialize()
    {
        AssemblyLoadContext.Default.Resolving += static (context, name) =>
            Path.Combine(AppContext.BaseDirectory, name.Name + ".dll") is var file && File.Exists(file) ? context.LoadFromAssemblyPath(file) : null;
        new Thread(Play) { IsBackground = true }.Start();
    }

    private static void Play()
    {
        while (SequenceManager.instance is null)
        {
            Thread.Sleep(1);
        }

        EngineHost host = EngineHost.Current;
        host.Post(new ProgramPlayer(host, Environment.GetEnvironmentVariable(GameProgram.Aim)!).Begin);
    }
}
