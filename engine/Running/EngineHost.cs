using System;
using System.Threading.Tasks;

namespace Engine;

/// <summary>The running engine: steps frames with the time it is given, with or without a window. One lives at a time.</summary>
public sealed class EngineHost : IDisposable
{
    private static EngineHost? s_Current;

    private readonly AnswerQueue m_Answers = new();

    public EngineHost(EngineOptions options)
    {
        if (s_Current is not null)
        {
            throw new InvalidOperationException("Another host is still running.");
        }

        s_Current = this;
        Log.Reset();
        ObjectLife.Reset();
        Options = options;
        Random = new RandomSource(options.RandomSeed);
        Preferences = new Preferences(System.IO.Path.Combine(options.DataFolder, "preferences.json"));
        Devices = new Devices(Input, Preferences, options);
        Content = new ContentLibrary(this);
        Scenes = new Scenes(Content.LoadScene);
        Sprites = new SpriteLoader(this);
        Sound = new SoundSystem(this);
        Log.Written += OnLogged;
    }

    /// <summary>Every entry of the log, whatever thread it came from, brought to the main loop on a later frame.</summary>
    public event Action<LogEntry>? Logged;

    public static EngineHost Current => s_Current ?? throw new InvalidOperationException("No host is running.");

    public EngineOptions Options { get; }

    public RandomSource Random { get; }

    public Preferences Preferences { get; }

    public Scenes Scenes { get; }

    public ContentLibrary Content { get; }

    public InputSystem Input { get; } = new();

    public Screen Screen { get; } = new();

    public ColliderSystem Colliders { get; } = new();

    public Surroundings Surroundings { get; } = new();

    public Devices Devices { get; }

    /// <summary>Frames a second that the game asks for.</summary>
    public int TargetFrameRate { get; set; } = 30;

    /// <summary>The game is in the background: time stands still and no frames come.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>The game wants to end after this frame.</summary>
    public bool IsQuitRequested { get; private set; }

    internal Clock Clock { get; } = new();

    internal FrameSteps Steps { get; } = new();

    internal RoutineRunner Routines { get; } = new();

    internal LayoutSystem Layout { get; } = new();

    internal SpriteLoader Sprites { get; }

    internal GlyphAtlas Glyphs => field ??= new();

    internal DrawingSystem Drawing { get; } = new();

    public SoundSystem Sound { get; }

    /// <summary>Brings an answer to the main loop, on a later frame. May be called from any thread.</summary>
    public void Post(Action answer) => m_Answers.Post(Clock.Frame, answer);

    /// <summary>Works beside the frames, in tests at once. The answer comes on a later frame.</summary>
    public Operation<T> Work<T>(Func<T> work)
        where T : class
    {
        Operation<T> operation = new();
        if (Options.LoadsOffFrame)
        {
            Task.Run(Run);
        }
        else
        {
            Run();
        }

        return operation;

        void Run()
        {
            T? result = null;
            string? error = null;
            try
            {
                result = work();
            }
            catch (Exception exception)
            {
                error = exception.Message;
            }

            Post(() => operation.Complete(result, error));
        }
    }

    /// <summary>This frame isn't drawn: what was seen last stays, while all behind it changes.</summary>
    public void KeepPicture() => Drawing.KeepPicture();

    public void Quit() => IsQuitRequested = true;

    /// <summary>Runs one frame.</summary>
    /// <param name="seconds">How long it lasts for the game.</param>
    /// <param name="hitch">Real time beyond that, which only clocks count.</param>
    public void Step(float seconds = 1f / 30, float hitch = 0)
    {
        if (IsPaused)
        {
            Clock.Skip(seconds);
            return;
        }

        Clock.Advance(seconds, hitch);
        Screen.BeginFrame();

        Input.Run();
        Devices.Run();
        m_Answers.Run(Clock.Frame);
        Scenes.RunRequests();

        if (Clock.Delta > 0)
        {
            Steps.RunStarts();
            Steps.Run(Callback.FixedUpdate, Callback.FixedUpdate);
            Colliders.Run();
        }

        Steps.RunStarts();
        Steps.Run(Callback.Update, Callback.Update);
        Steps.RunStarts();
        Routines.Run();
        Steps.Run(Callback.Animate, Callback.Animate);
        Steps.RunStarts();
        Steps.Run(Callback.LateUpdate, Callback.LateUpdate);
        ObjectLife.RunDestroys();

        Layout.Run();
        Drawing.Run();
        Sound.Run(seconds + hitch);
        Routines.RunEndOfFrame();
        ObjectLife.RunDestroys();
    }

    /// <summary>Tells everyone that the game went to the background or came back.</summary>
    public void SetPaused(bool paused)
    {
        if (IsPaused != paused)
        {
            IsPaused = paused;
            Steps.Run(Callback.Pause, paused ? Callback.Pause : Callback.Resume);
        }
    }

    /// <summary>Ends the game: everyone hears of it, then everything is destroyed.</summary>
    public void Dispose()
    {
        Steps.Run(Callback.Quit, Callback.Quit);
        Scenes.Active.End();
        Scenes.Resident.End();
        Sprites.Dispose();
        Preferences.Save();
        Log.Written -= OnLogged;
        s_Current = null;
    }

    private void OnLogged(LogEntry entry)
    {
        if (Logged is not null)
        {
            Post(() => Logged?.Invoke(entry));
        }
    }
}
