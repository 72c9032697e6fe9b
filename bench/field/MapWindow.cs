using System;
using System.IO;
using App.General;
using App.Network;
using Engine;
using Engine.Native;
using Server;
using Tests;

namespace Bench;

/// <summary>The game on the map in a window, seen by one camera, with a server of its own.</summary>
internal sealed class MapWindow : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory().FullName;
    private readonly LocalServer m_Server = LocalServer.Start(new LocalServerOptions { IsForDevelopers = true });

    /// <param name="open">Brings the game to the map; without it nobody is logged in there.</param>
    public MapWindow(Action<EngineHost>? open = null)
    {
        VirtualScreen.Start();
        Host = new EngineHost(new EngineOptions
        {
            ContentFolder = Path.Combine(AppContext.BaseDirectory, "content"),
            DataFolder = m_Folder,
            CacheFolder = m_Folder,
            Game = typeof(GameStart).Assembly,
            Home = GameStart.Home,
        });
        Window = new Window("Bench", Color.Clear, height: 960, isSmooth: false);
        Window.Show(Host);
        NetworkConfig.Server = m_Server.Address;
        (open ?? HomeScreen.Open)(Host);
        MainCamera.instance!.SetMode(MainCamera.Mode.Flight, true);
    }

    public EngineHost Host { get; }

    public Window Window { get; }

    /// <summary>What is seen now, to be drawn without the game.</summary>
    public BareFrame Bare() => new(Window, MainCamera.instance!.cacheCamera, GameObject.Find("Camera")!.GetComponent<Camera>()!);

    public void Frame()
    {
        Host.Step();
        Window.Graphics.Api.Finish();
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Frame();
        }
    }

    public void Dispose()
    {
        Window.Dispose();
        Host.Dispose();
        m_Server.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }
}
