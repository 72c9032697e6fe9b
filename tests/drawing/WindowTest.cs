using System;
using System.IO;
using Engine;
using Engine.Native;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Tests;

/// <summary>Base of tests that look at pixels: a real window, on a virtual screen where there is no other.</summary>
public abstract class WindowTest : EngineTest, IDisposable
{
    protected WindowTest()
    {
        try
        {
            VirtualScreen.Start();

            // What the window of an earlier test has left would pause this one.
            SDL_FlushEvents((uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST);
            Window = new Window("まちめくり", Color.Clear, height: 960, isSmooth: true);
            Window.Show(Host);
        }
        catch
        {
            // Nobody disposes what was never finished, and the next test needs a host.
            Dispose();
            throw;
        }
    }

    protected Window Window { get; }

    void IDisposable.Dispose()
    {
        Window.Dispose();
        Dispose();
    }

    /// <summary>Plays on with nothing drawn, which takes most of a frame's time.</summary>
    protected void PlayUnseen(Action play)
    {
        Host.Drawing.Painter = null;
        try
        {
            play();
        }
        finally
        {
            Host.Drawing.Painter = Window.Painter;
        }

        // What shows now is there from the next picture on.
        Step();
        Host.Sprites.Finish();
    }

    /// <summary>Draws a frame, keeps its picture under artifacts/ for people to look at, and returns it.</summary>
    protected Picture Draw(string name)
    {
        Window.HandleEvents(TimeSpan.Zero);
        Host.Drawing.Renew();
        Step();
        Picture picture = Window.Capture();
        Window.Present();
        Save(picture, name);
        return picture;
    }

    /// <summary>Keeps a picture under artifacts/.</summary>
    protected static void Save(Picture picture, string name) => picture.Save(Path.Combine(ProjectFolder, "artifacts", name + ".png"));

    /// <summary>Gives the window another size, as a player does by its edge.</summary>
    protected unsafe void Resize(int width, int height)
    {
        int count;
        SDL_Window** windows = SDL_GetWindows(&count);
        SDL_SetWindowPosition(windows[0], 0, 0);
        SDL_SetWindowSize(windows[0], width, height);
        SDL_SyncWindow(windows[0]);
        SDL_free(windows);
        Window.HandleEvents(TimeSpan.Zero);
    }

    /// <summary>How many textures and buffers the graphics card holds at the moment.</summary>
    protected int CountOnCard()
    {
        GL card = Window.Graphics.Api;
        int count = 0;
        for (uint name = 1; name < 10_000; name++)
        {
            count += (card.IsTexture(name) ? 1 : 0) + (card.IsBuffer(name) ? 1 : 0);
        }

        return count;
    }

    protected static string ProjectFolder
    {
        get
        {
            string folder = AppContext.BaseDirectory;
            while (!File.Exists(Path.Combine(folder, "Machimekuri.slnx")))
            {
                folder = Path.GetDirectoryName(folder)!;
            }

            return folder;
        }
    }
}
