using System;
using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>The game's window: gives its events to the host and shows what the host draws.</summary>
public sealed unsafe class Window : IDisposable
{
    private readonly EngineHost m_Host;
    private readonly SDL_Window* m_Window;
    private readonly SDL_GLContextState* m_Context;
    private readonly Graphics m_Graphics;
    private readonly ScenePainter m_Painter;
    private readonly Color m_BarColor;
    private Viewport m_PlayArea;

    /// <summary>Opens the window. Fails with a <see cref="WindowFailure"/> where there is no display or a library is missing.</summary>
    /// <param name="host">What runs in it.</param>
    /// <param name="title">Shown by the desktop.</param>
    /// <param name="barColor">Fills what the play area leaves free.</param>
    /// <param name="height">Of the play area, as far as the display has room; none for as large as is comfortable.</param>
    public Window(EngineHost host, string title, Color barColor, int? height = null)
    {
        m_Host = host;
        m_BarColor = barColor;
        try
        {
            Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        }
        catch (DllNotFoundException exception)
        {
            throw new WindowFailure($"The window library can't be loaded: {exception.Message.Split('\n')[0]}");
        }

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        int shown = height ?? ComfortableHeight();
        m_Window = SDL_CreateWindow(
            title, shown * 9 / 16, shown, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        Check(m_Window is not null);
        m_Context = SDL_GL_CreateContext(m_Window);
        Check(m_Context is not null);
        SDL_GL_SetSwapInterval(1);
        m_Graphics = new Graphics(static name => SDL_GL_GetProcAddress(name));
        m_Painter = new ScenePainter(m_Graphics, () => m_PlayArea);
        host.Drawing.Painter = m_Painter;
        OnResized();
    }

    /// <summary>The player closed the window.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Waits at most as long as given for something to happen, then hands on all that has happened.</summary>
    public void HandleEvents(TimeSpan patience)
    {
        SDL_Event next;
        if (patience > TimeSpan.Zero && !SDL_WaitEventTimeout(null, (int)Math.Ceiling(patience.TotalMilliseconds)))
        {
            return;
        }

        while (SDL_PollEvent(&next))
        {
            Handle(next);
        }
    }

    /// <summary>Shows the frame that the host has drawn.</summary>
    public void Present() => SDL_GL_SwapWindow(m_Window);

    /// <summary>The play area as it was drawn last, before it is shown.</summary>
    public Picture Capture()
    {
        byte[] pixels = new byte[m_PlayArea.Width * m_PlayArea.Height * 4];
        fixed (byte* first = pixels)
        {
            m_Graphics.Api.ReadPixels(
                m_PlayArea.X, m_PlayArea.Y, (uint)m_PlayArea.Width, (uint)m_PlayArea.Height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        }

        return new Picture(m_PlayArea.Width, m_PlayArea.Height, pixels);
    }

    public void Dispose()
    {
        m_Host.Drawing.Painter = null;
        m_Painter.Dispose();
        m_Graphics.Dispose();
        SDL_GL_DestroyContext(m_Context);
        SDL_DestroyWindow(m_Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static void Check(bool succeeded)
    {
        if (!succeeded)
        {
            string reason = SDL_GetError() ?? "";
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            throw new WindowFailure(reason);
        }
    }

    private static int ComfortableHeight()
    {
        SDL_Rect usable;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable) ? Math.Min(1280, usable.h * 9 / 10) : 960;
    }

    private void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                OnResized();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                m_Host.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                m_Host.SetPaused(false);
                break;
        }
    }

    private void OnResized()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(m_Window, &width, &height);
        m_PlayArea = Viewport.InWindow(width, height);
        m_Host.Screen.Resize(new Vector2(m_PlayArea.Width, m_PlayArea.Height));
    }
}
