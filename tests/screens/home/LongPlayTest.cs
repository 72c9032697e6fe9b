using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field.Maps;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Fwk.Network;
using Fwk.Scene;
using Server;
using Xunit;
using Thread = System.Threading.Thread;

namespace Tests;

/// <summary>Base of tests that play long on the map, much faster than a player. Servers and game share one clock, which goes with the frames.</summary>
public abstract class LongPlayTest : ServedGameTest
{
    /// <summary>Nothing that the map shows holds a player longer, in frames.</summary>
    private const int Patience = 3000;

    /// <summary>How far the player looks for blocks.</summary>
    private const float Reach = 45;

    /// <summary>What ends a message, a window or a screen, the gentlest first.</summary>
    private static readonly string[] s_Answers = ["NoButton", "CancelButton", "CloseButton", "OkButton", "YesButton", "NextButton", "ButtonBack", "BackButton", "Back", "GoldButton", "TakeButton"];

    private readonly FrameClock m_Clock;
    private readonly List<string> m_Complaints = [];
    private int m_Waited;
    private int m_Touched;

    /// <param name="numbers">The servers' own numbers.</param>
    /// <param name="seed">Of their luck.</param>
    /// <param name="playersFolder">Keeps the players while the servers are off.</param>
    protected LongPlayTest(string numbers, int seed = 1, string? playersFolder = null)
        : this(new FrameClock(), new LocalServerOptions { Seed = seed, IsForDevelopers = true, OwnNumbers = numbers, KeptTiles = 500, DataFolder = playersFolder })
    {
    }

    private LongPlayTest(FrameClock clock, LocalServerOptions options)
        : base(WithClock(options, clock))
    {
        m_Clock = clock;
        Begin();
    }

    /// <summary>What time it is for servers and game.</summary>
    protected TimeProvider Clock => m_Clock;

    /// <summary>The player stands before the map, and nothing lies over it or waits for him.</summary>
    protected bool IsMapFree =>
        Screen == "Home" && Fade.instance is { isPlaying: false } && View is { isInputLocked: false } view && CanTouch(view.Transform.FindRecursively("Compass")?.GameObject);

    /// <summary>In seconds.</summary>
    protected virtual float FrameLength => 1f / 30;

    protected static App.Sequence.Home.View? View => UIRoot.instance?.FindRoot(UIRoot.Main)?.GetComponentInChildren<App.Sequence.Home.View>();

    /// <summary>How long to play; the tests that run at every build are short.</summary>
    protected static int ReadLength(string variable, int otherwise) =>
        Environment.GetEnvironmentVariable(variable) is { } text ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    protected static bool CanTouch(string name) => CanTouch(GameObject.Find(name));

    private static bool CanTouch(GameObject? target) =>
        target is not null && HitTest.Find(Touching.GetPlace(target))?.GameObject.Transform.IsChildOf(target.Transform) == true;

    /// <summary>What is logged belongs to what the test does.</summary>
    protected virtual bool IsExpected(LogEntry entry) => false;

    /// <summary>Called after each frame.</summary>
    protected virtual void Watch()
    {
    }

    /// <summary>Ends game and servers, and goes on to the map with new ones, as on another day.</summary>
    protected void PlayAnew()
    {
        RestartServers();
        Restart();
        Begin();
    }

    /// <summary>Touches a block around the player that this opens or harvests, if one shows.</summary>
    protected void TouchABlock()
    {
        if (CharacterObjectManager.instance?.Get(GameWork.instance!.playerWork!.uniqId) is not { } character || CityBlockManager.instance is not { } blocks)
        {
            return;
        }

        HashSet<string> near = [];
        blocks.GetBlockIdListOfTap(near, character.position, Reach);
        Camera camera = MainCamera.instance!.GameObject.GetComponentInChildren<Camera>()!;
        foreach (string block in near.Skip(m_Touched++ % Math.Max(near.Count, 1)))
        {
            // The middle of a large block may lie outside the picture; a touch reaches some way around.
            if (Array.Exists([1, 0.5f], way => camera.WorldToScreen(Vector3.Lerp(character.position, blocks.GetPosition(block), way)) is var place && TryTouch(new(place.X, place.Y))))
            {
                return;
            }
        }
    }

    /// <summary>Touches the map where nothing lies over it.</summary>
    protected bool TryTouch(Vector2 place)
    {
        if (!new Rect(Vector2.Zero, Host.Screen.Size).Contains(place) || HitTest.Find(place) is not null)
        {
            return false;
        }

        Host.Input.Press(0, place);
        Step(2);
        Host.Input.Release(0, place);
        Step(2);
        return true;
    }

    /// <summary>Lets frames pass. Where one waits for a server it takes its time, so that a busy machine plays the same.</summary>
    protected override void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
        {
            Host.Step(FrameLength);
            Watch();
            bool isWaiting = ConnectionManager.instance is { } connections
                && connections.GameObject.GetComponentsInChildren<Connector>().Exists(connector => connector.connecting);
            m_Waited = isWaiting ? m_Waited + 1 : 0;
            if (isWaiting)
            {
                // A request that takes long here must not be too late for the game.
                Thread.Sleep(m_Waited * FrameLength < 3 ? 1 : 50);
            }
        }
    }

    /// <summary>Answers what is shown, and leaves where nothing is asked, until the map is free again.</summary>
    protected void ReturnToMap()
    {
        for (int i = 0; i < 3 * Patience && !IsMapFree; i++)
        {
            Step();
            if (i > Patience)
            {
                // What is done beside the frames, such as saving a photo, takes its time on a busy machine.
                Thread.Sleep(1);
            }

            if (i % 10 == 9 && !IsMapFree && !Answer(saysNo: i % 600 >= 300) && i % 90 == 89)
            {
                Host.Hit(Key.Escape);
            }
        }

        Assert.True(IsMapFree, $"There is no way back to the map. {Describe()}");
        AssertNoComplaints();
    }

    /// <summary>Fails with what was logged since the last time.</summary>
    protected void AssertNoComplaints()
    {
        if (m_Complaints.Count > 0)
        {
            string told = string.Join("\n", m_Complaints.Take(10));
            m_Complaints.Clear();
            Assert.Fail($"{told}\n{Describe()}");
        }
    }

    /// <summary>Where the game is, for whoever reads of a failure.</summary>
    protected string Describe()
    {
        IEnumerable<string> texts = DialogTest.OpenDialogs.SelectMany(dialog => dialog.GetComponentsInChildren<Text>()).Select(text => text.Content);
        return $"{Screen}, locked: {View?.isInputLocked}, fading: {Fade.instance?.isPlaying}, told: {string.Join(" ", texts)}. "
            + $"{BackKey.instance?.Describe()}. To touch: {string.Join(", ", FindControls().Select(control => control.GameObject.Path))}";
    }

    /// <summary>All that can be touched now.</summary>
    internal static List<Selectable> FindControls() =>
        UIRoot.instance!.GameObject.GetComponentsInChildren<Selectable>().FindAll(control => control.IsInteractable && CanTouch(control));

    /// <summary>What is no button, such as the things in a list, and can be touched or dragged away.</summary>
    internal static List<TouchReceiver> FindThings() => UIRoot.instance!.GameObject.GetComponentsInChildren<TouchReceiver>().FindAll(static thing => CanTouch(thing.GameObject));

    private static bool CanTouch(Selectable control) =>
        HitTest.Find(Touching.GetPlace(control.GameObject))?.GameObject.Transform.IsChildOf(control.Transform) == true;

    private static LocalServerOptions WithClock(LocalServerOptions options, TimeProvider clock)
    {
        options.Clock = clock;
        return options;
    }

    private void Begin()
    {
        m_Clock.GoWith(Host);
        Host.Devices.Positioning = new ClockedWalker(Host.Devices.Walker, m_Clock);
        Host.Logged += OnLogged;
        StartGame("English");
        StepToMap();
    }

    /// <param name="saysNo">Where "yes" leads nowhere.</param>
    private bool Answer(bool saysNo)
    {
        if (Fade.instance is { isPlaying: true })
        {
            return false;
        }

        if (Screen == "PlayerCreation")
        {
            // "Next" only shows the next body.
            return StartPlayer.Touch(Host);
        }

        // On the map "no" stays there, elsewhere it may be "yes" that leads on. Whoever is beaten and says "yes" fights on for ever.
        bool isBeaten = Screen == "Battle" && PracticeFight.Model is { playerUnit.isDead: true };
        if (Array.Find(saysNo || Screen == "Home" || isBeaten ? s_Answers : s_Answers[1..], name => GameObject.Find(name)?.GetComponent<Selectable>() is { IsInteractable: true } && CanTouch(name)) is { } button)
        {
            Host.Tap(button);
            return true;
        }

        return Screen != "Home" && StartPlayer.Touch(Host);
    }

    private void OnLogged(LogEntry entry)
    {
        if (entry.Level != LogLevel.Info && !IsExpected(entry))
        {
            m_Complaints.Add($"{entry.Message}\n{entry.Trace}");
        }
    }
}
