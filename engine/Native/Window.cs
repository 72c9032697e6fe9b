using System;
using System.IO;
using System.Numerics;
using System.Threading.Tasks;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Native;

/// <summary>The game's window: gives its events to the host and shows what the host draws.</summary>
public sealed unsafe class Window : IDisposable
{
    private EngineHost? m_Host;
    private WindowInput? m_Input;
    private SDL_Window* m_Window;
    private SDL_GLContextState* m_Context;
    private Graphics? m_Graphics;
    private ScenePainter? m_Painter;
    private Viewport m_PlayArea;

    /// <summary>Opens the window. Fails with a <see cref="WindowFailure"/> where there is no display or a library is missing.</summary>
    /// <param name="title">Shown by the desktop.</param>
    /// <param name="barColor">Fills what the play area leaves free.</param>
    /// <param name="height">Of the play area in pixels; none for as high as the display has comfortable room for.</param>
    /// <param name="isSmooth">Smooths the edges of solids; left out, it does so where a graphics card makes it nearly free.</param>
    public Window(string title, Color barColor, int? height = null, bool? isSmooth = null)
    {
        try
        {
            Open(title, height);
            m_Graphics = new Graphics(m_Window);
        }
        catch (Exception exception) when (exception is WindowFailure or DllNotFoundException)
        {
            Dispose();
            throw exception as WindowFailure ?? Failure(exception);
        }

        m_Painter = new ScenePainter(m_Graphics, barColor, new Targets(m_Graphics, () => m_PlayArea, isSmooth ?? !m_Graphics.IsSoftware));
    }

    /// <summary>The player closed the window.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Calls that drew something in the last frame.</summary>
    internal int DrawCount => Graphics.DrawCount;

    internal Graphics Graphics => m_Graphics ?? throw new ObjectDisposedException(nameof(Window));

    internal ScenePainter Painter => m_Painter ?? throw new ObjectDisposedException(nameof(Window));

    /// <summary>Lets a host draw in it and take its events from now on.</summary>
    public void Show(EngineHost host)
    {
        m_Host = host;
        m_Input = new WindowInput(host.Input);
        host.Drawing.Painter = m_Painter;
        host.Devices.Clipboard = new WindowClipboard();
        OnResized();
    }

    /// <summary>Waits at most as long as given for something to happen, then hands on all that has happened.</summary>
    public void HandleEvents(TimeSpan patience)
    {
        m_Input?.FollowTextField(m_Window);
        FollowSleep();
        if (patience > TimeSpan.Zero)
        {
            // Not earlier: beside the opening window it would hold up the first frame.
            CheckLetters(GlyphPen.WarmUp());
        }

        SDL_Event next;
        if (patience > TimeSpan.Zero && !SDL_WaitEventTimeout(null, (int)patience.TotalMilliseconds))
        {
            return;
        }

        while (SDL_PollEvent(&next))
        {
            Handle(next);
        }
    }

    /// <summary>Shows the frame that the host has drawn. One that looked like the last one wasn't.</summary>
    public void Present()
    {
        if (Painter.HasNewFrame)
        {
            Painter.HasNewFrame = false;
            SDL_GL_SwapWindow(m_Window);
        }
    }

    /// <summary>Stands for the window where the desktop lists it.</summary>
    /// <param name="png">A file with a square picture.</param>
    public void SetIcon(Stream png)
    {
        using SKCodec file = SKCodec.Create(png);
        using SKBitmap picture = SKBitmap.Decode(file, file.Info.WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul));
        SDL_Surface* surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(m_Window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>The play area as it was drawn last; asked for before it is shown.</summary>
    public Picture Capture()
    {
        GL gl = Graphics.Api;
        Picture picture = new(m_PlayArea.Width, m_PlayArea.Height, new byte[m_PlayArea.Width * m_PlayArea.Height * 4]);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.ReadPixels<byte>(
            m_PlayArea.X, m_PlayArea.Y, (uint)m_PlayArea.Width, (uint)m_PlayArea.Height, PixelFormat.Rgba, PixelType.UnsignedByte, picture.Pixels);
        return picture;
    }

    public void Dispose()
    {
        if (m_Host is not null)
        {
            m_Host.Drawing.Painter = null;
            m_Host = null;
        }

        m_Painter?.Dispose();
        m_Painter = null;

        m_Graphics?.Dispose();
        m_Graphics = null;
        if (m_Context is not null)
        {
            SDL_GL_DestroyContext(m_Context);
            m_Context = null;
        }

        if (m_Window is not null)
        {
            SDL_DestroyWindow(m_Window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            m_Window = null;
        }
    }

    /// <summary>In the background the system may do as it likes.</summary>
    private void FollowSleep()
    {
        bool neverSleeps = m_Host is { IsPaused: false, Screen.NeverSleeps: true };
        if (neverSleeps == SDL_ScreenSaverEnabled())
        {
            _ = neverSleeps ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
        }
    }

    private static int ComfortableHeight()
    {
        SDL_Rect usable;
        int height = SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable) ? Math.Min(1280, usable.h * 9 / 10) : 960;

        // With such a height the width comes out even, and no bar is left.
        return height / 16 * 16;
    }

    /// <summary>Without their library the game would run, but show next to nothing.</summary>
    private static void CheckLetters(Task letters)
    {
        if (letters.IsFaulted && letters.Exception.InnerException?.GetBaseException() is DllNotFoundException missing)
        {
            throw Failure(missing);
        }
    }

    private static WindowFailure Failure(Exception exception) => new(exception.Message.Split(". ")[0]);

    private static WindowFailure Failure() => new(SDL_GetError() ?? "unknown reason");

    private void Open(string title, int? height)
    {
        // So the system's mixer calls it, too.
        SDL_SetAppMetadata(title, (string?)null, (string?)null);

        // A finger comes as itself, not as a mouse too.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");

        // The click that brings the window to the front counts in it, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
        {
            // Wayland can't work without that folder and would complain on the console.
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
        }

        if (!TouchScreens.Exist())
        {
            // Who listens to touches on X11 gets a click twice from a window manager that looks at it first.
            SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");
        }

        // Text fields show themselves what the input method works on; otherwise that stands in a small window of its own beside them.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");

        // The display sleeps as the system says unless the player wants it otherwise.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            throw Failure();
        }

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        int shown = height ?? ComfortableHeight();
        m_Window = SDL_CreateWindow(
            title, shown * 9 / 16, shown, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        m_Context = m_Window is null ? null : SDL_GL_CreateContext(m_Window);
        if (m_Context is null)
        {
            throw Failure();
        }

        SDL_GL_SetSwapInterval(1);
    }

    private void Handle(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
                IsClosed = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                if (OnResized() && Graphics.IsSoftware)
                {
                    // Its picture gets the window's new size only when one is shown.
                    SDL_GL_SwapWindow(m_Window);
                }

                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                m_Host?.Drawing.Renew();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
                // Whoever lifts now isn't heard.
                m_Host?.Input.CancelAll();
                m_Host?.SetPaused(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
                m_Host?.SetPaused(false);
                break;
            case SDL_EventType.SDL_EVENT_DROP_FILE when m_Host?.Devices.Cameras is StreetCameras cameras && happened.drop.GetData() is { } file:
                cameras.Show(file);
                break;
            default:
                m_Input?.Handle(happened);
                break;
        }
    }

    /// <summary>False when the size is what it was.</summary>
    private bool OnResized()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(m_Window, &width, &height);
        Viewport before = m_PlayArea;
        m_PlayArea = Viewport.InWindow(width, height);
        m_Host?.Screen.Resize(new Vector2(m_PlayArea.Width, m_PlayArea.Height));
        m_Host?.Drawing.Renew();
        m_Input?.Resize(m_PlayArea, height, SDL_GetWindowPixelDensity(m_Window));
        return m_PlayArea != before;
    }
}
