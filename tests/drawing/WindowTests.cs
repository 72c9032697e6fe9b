/*
 * Feeds SDL events to a real window and checks what reaches the game: touches, keys, pause,
 * closing and the display's sleep. Send puts an event in SDL's queue and has the window handle it
 * at once; the following Step lets the game see it, so tests send first, step next and ask last.
 * One test runs the main loop itself, with a slow component and a painter that throws, to see that
 * frames go on.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using Desktop;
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
        // The picture is 9 to 16, so a height of 640 allows a width of 360, and (700 - 360) / 2 =
        // 170 pixels are left for the bar on each side.
        Resize(700, 640);

        Picture picture = Draw("bars");
        Assert.Equal((360, 640), (picture.Width, picture.Height));
        Assert.Equal(new Vector2(360, 640), Host.Screen.Size);
        // The corner has the camera's colour, so the captured picture doesn't include the bars.
        Assert.Equal(new Color(0, 0, 1), picture[0, 0]);

        // The play area begins 170 pixels from the left.
        Click(100, 30);
        Step();
        Assert.Empty(Host.Input.Fingers);
        Click(180, 30);
        Step();
        // x loses the bar, 180 - 170 = 10, and y is counted from the bottom, 640 - 30 = 610.
        Assert.Equal(new Vector2(10, 610), Assert.Single(Host.Input.Fingers).Position);
    }

    [Fact]
    public void AMinimisedWindowIsThePause()
    {
        Step();
        Send(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED);
        int frame = Time.Frame;
        // Steps taken during the pause must not advance the frame count, and the first one after
        // it adds exactly one.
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
    public void TheDisplayStaysLitOnlyWhileAGameThatWantsItIsSeen()
    {
        Assert.True(IsSleepAllowed());
        Host.Screen.NeverSleeps = true;
        Assert.False(IsSleepAllowed());
        Host.SetPaused(true);
        Assert.True(IsSleepAllowed());

        bool IsSleepAllowed()
        {
            // The window passes the game's wish on to SDL while it handles events, so it has to do
            // that before SDL is asked.
            Window.HandleEvents(TimeSpan.Zero);
            return SDL_ScreenSaverEnabled();
        }
    }

    [Theory]
    [InlineData(SDL_EventType.SDL_EVENT_FINGER_CANCELED)]
    [InlineData(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED)]
    public void ATouchThatIsTakenAwayClicksNothing(SDL_EventType end)
    {
        Page page = new(Host, DataFolder);
        int clicks = 0;
        // The image fills the whole page, so a touch in the middle lands on the button and would
        // click it if it ended normally.
        page.AddImage(0, 0, 1080, 1920, "#FFFFFF").GameObject.AddComponent<Button>().OnClick.AddListener(() => clicks++);
        SDL_Event touch = default;
        touch.tfinger.type = SDL_EventType.SDL_EVENT_FINGER_DOWN;
        touch.tfinger.x = touch.tfinger.y = 0.5f;
        Send(touch);
        Step(2);
        Assert.Single(Host.Input.Fingers);

        // SDL's events share their type field, so the same variable serves for the window event
        // too.
        touch.tfinger.type = end;
        Send(touch);
        // Ends the pause that minimising brings, as otherwise the steps below would not run the
        // game. In the other case it has nothing to undo.
        Send(SDL_EventType.SDL_EVENT_WINDOW_RESTORED);
        Step(2);
        Assert.Equal((0, 0), (clicks, Host.Input.Fingers.Count));
    }

    [Fact]
    public void ATouchThatBeginsBesideThePictureIsNoneInIt()
    {
        Resize(700, 640);
        Button button = new Page(Host, DataFolder).AddImage(0, 0, 1080, 1920, "#FFFFFF").GameObject.AddComponent<Button>();
        SDL_Event touch = default;
        // Places are fractions of the window's width: 0.1 is pixel 70, inside the bar of 170, and
        // 0.5 is pixel 350, on the button. Moving there and lifting must still leave the button
        // untouched.
        foreach ((SDL_EventType type, float x) in new[] { (SDL_EventType.SDL_EVENT_FINGER_DOWN, 0.1f), (SDL_EventType.SDL_EVENT_FINGER_MOTION, 0.5f), (SDL_EventType.SDL_EVENT_FINGER_UP, 0.5f) })
        {
            touch.tfinger.type = type;
            (touch.tfinger.x, touch.tfinger.y) = (x, 0.5f);
            Send(touch);
            Step(2);
        }

        Assert.Equal(SelectionState.Normal, button.State);
    }

    [Fact]
    public void TheGameGoesOnAfterAHitchAndAfterAFrameThatFails()
    {
        Hitch hitch = new GameObject("Hitch").AddComponent<Hitch>();
        MainLoop.Run(Host, Window, 3);
        // The 0.3 seconds of sleep count in real time, but no single frame may pass more than 0.1
        // of them on to the game.
        Assert.InRange(Time.RealElapsed, 0.3, 10);
        Assert.InRange(hitch.Longest, 0.01f, 0.1f);

        int frame = Time.Frame;
        Host.Drawing.Painter = new FailingPainter();
        MainLoop.Run(Host, Window, 3);
        // All three frames count although the painter throws, and the failure is recorded once.
        Assert.Equal(frame + 3, Time.Frame);
        Assert.Single(Errors);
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

    /// <summary>
    /// Only presses the button and never lets go, which is enough to put a finger down. x and y are
    /// pixels of the window from its upper left corner.
    /// </summary>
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

    private sealed class Hitch : Component
    {
        public float Longest { get; private set; }

        /// <summary>
        /// Sleeping at the start makes the frame long, and OnUpdate then keeps the largest step
        /// that the game was told of.
        /// </summary>
        protected override void OnStart() => Thread.Sleep(300);

        protected override void OnUpdate() => Longest = float.Max(Longest, Time.Delta);
    }

    private sealed class FailingPainter : IPainter
    {
        /// <summary>
        /// The one member that fails; the others give harmless answers, so an error can be traced
        /// to here.
        /// </summary>
        public void BeginFrame() => throw new InvalidOperationException("card");

        public void Draw(Camera camera, DrawList list, IReadOnlyList<Canvas> canvases)
        {
        }

        public bool Prepare(Texture texture) => true;

        public byte[] ToPng(RenderTexture picture) => [];

        public byte[] Read(RenderTexture picture) => [];

        public void EndFrame()
        {
        }
    }
}
