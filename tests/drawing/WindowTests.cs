using System;
using System.Numerics;
using Engine;
using Engine.Native;
using SDL;
using Xunit;
using static SDL.SDL3;

namespace Tests;

/// <summary>What the window hands on: clicks, keys, its size, the background.</summary>
public sealed unsafe class WindowTests : WindowTest
{
    [Fact]
    public void ThePictureKeepsItsShapeBetweenBarsAndTouchesCountInIt()
    {
        Camera camera = new GameObject("Camera").AddComponent<Camera>();
        camera.Background = new Color(0, 0, 1);
        Resize(700, 640);

        Picture picture = Draw("bars");
        Assert.Equal((360, 640), (picture.Width, picture.Height));
        Assert.Equal(new Vector2(360, 640), Host.Screen.Size);
        Assert.Equal(new Color(0, 0, 1), picture[0, 0]);

        // The play area begins 170 pixels from the left.
        Click(100, 30);
        Step();
        Assert.Empty(Host.Input.Fingers);
        Click(180, 30);
        Step();
        Assert.Equal(new Vector2(10, 610), Assert.Single(Host.Input.Fingers).Position);
    }

    [Fact]
    public void AMinimisedWindowIsThePause()
    {
        Step();
        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        int frame = Time.Frame;
        Step(3);
        Assert.True(Host.IsPaused);
        Assert.Equal(frame, Time.Frame);

        Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Step();
        Assert.Equal(frame + 1, Time.Frame);
        Assert.False(Window.IsClosed);
        Send(SDL_EventType.SDL_EVENT_QUIT);
        Assert.True(Window.IsClosed);
    }

    [Fact]
    public void KeysAndTheBackKeyArrive()
    {
        SDL_Event key = default;
        key.key.type = SDL_EventType.SDL_EVENT_KEY_DOWN;
        key.key.key = SDL_Keycode.SDLK_ESCAPE;
        Send(key);
        Step();
        Assert.True(Host.Input.WasPressed(Key.Escape));

        key.key.type = SDL_EventType.SDL_EVENT_KEY_UP;
        Send(key);
        Step();
        Assert.True(Host.Input.WasReleased(Key.Escape));
    }

    private void Click(float x, float y)
    {
        SDL_Event button = default;
        button.button.type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN;
        button.button.button = (byte)SDL_BUTTON_LEFT;
        button.button.x = x;
        button.button.y = y;
        Send(button);
    }

    private void Send(SDL_EventType type)
    {
        SDL_Event happened = default;
        happened.type = (uint)type;
        Send(happened);
    }

    private void Send(SDL_Event happened)
    {
        SDL_PushEvent(&happened);
        Window.HandleEvents(TimeSpan.Zero);
    }
}
