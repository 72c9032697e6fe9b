using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using App.General;
using App.Network;
using Engine;

namespace Tests;

/// <summary>Base of tests that need a running engine: a host without a window, its own empty data folder, no server yet, and the log.</summary>
public abstract class EngineTest : IDisposable
{
    /// <summary>Whoever fails in its constructor is never disposed; its host must not fail all later tests.</summary>
    private static EngineHost? s_Open;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("machimekuri-").FullName;

    protected EngineTest()
    {
        s_Open?.Dispose();
        NetworkConfig.Server = "";
        Log.Written += OnWritten;
        Host = NewHost();
    }

    protected EngineHost Host { get; private set; }

    /// <summary>What was logged as an error; a test that expects none asserts so.</summary>
    protected List<string> Errors { get; } = [];

    protected string DataFolder => Path.Combine(m_Folder, "data");

    /// <summary>The game's own content, unless a test brings another.</summary>
    protected virtual string ContentFolder => Path.Combine(AppContext.BaseDirectory, "content");

    public void Dispose()
    {
        Host.Dispose();
        s_Open = null;
        Log.Written -= OnWritten;
        DeleteFolder();
        GC.SuppressFinalize(this);
    }

    /// <summary>Ends the game and starts it anew over the same player data.</summary>
    protected void Restart()
    {
        Host.Dispose();
        Host = NewHost();
    }

    /// <summary>Content that stands before it, of programs that bring more than the game's own.</summary>
    protected virtual string? MoreContentFolder => null;

    protected virtual void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Host.Step();
        }
    }

    protected virtual void StepUntil(Func<bool> condition) => Host.StepUntil(condition);

    private void DeleteFolder()
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                Directory.Delete(m_Folder, recursive: true);
                return;
            }
            catch (IOException) when (tries < 100)
            {
                // A download that was cut off may still be putting its file away.
                Thread.Sleep(20);
            }
        }
    }

    private EngineHost NewHost() => s_Open = new EngineHost(new EngineOptions
    {
        ContentFolder = ContentFolder,
        MoreContentFolder = MoreContentFolder,
        Game = typeof(GameStart).Assembly,
        DataFolder = DataFolder,
        CacheFolder = Path.Combine(m_Folder, "cache"),
        Home = GameStart.Home,
    });

    private void OnWritten(LogEntry entry)
    {
        if (entry.Level == LogLevel.Error)
        {
            Errors.Add(entry.Message);
        }
    }
}
