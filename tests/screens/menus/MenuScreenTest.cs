using System;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using Xunit;
using View = App.Sequence.Home.View;

namespace Tests;

/// <summary>Base of tests that enter the rooms behind the map's menus by touch, and come back from them.</summary>
public abstract class MenuScreenTest : ServedGameTest
{
    protected MenuScreenTest(LocalServerOptions? options = null)
        : base(options ?? new LocalServerOptions()) => Play();

    /// <summary>To the map as somebody to whom all its menus are open.</summary>
    protected void Play()
    {
        StartGame();
        StepToFreeMap();
        StepUntil(() => Waiting.IsOpen("Home"));
        GameFunction.instance!.InitializePlayerLevel(9);
        GameFunction.instance.InitializePlayerRank(9);

        // The map shows them once it has opened anew.
        SequenceBase map = SequenceManager.instance!.GameObject.GetComponentInChildren<SequenceBase>()!;
        SequenceManager.instance.RequestChange("Home", false);
        StepUntil(() => map.IsNull() && Waiting.IsOpen("Home"));
    }

    /// <summary>Touches one thing after the other, each as soon as it lies free and still, until the screen is open.</summary>
    protected void Enter(string screen, params string[] buttons)
    {
        Array.ForEach(buttons, Touch);
        WaitForScreen(screen);
    }

    /// <summary>Until it is open and has all that it asks for: before that the back key may do nothing.</summary>
    protected void WaitForScreen(string screen)
    {
        StepUntil(() => Waiting.IsOpen(screen));
        Host.Rest();
    }

    /// <summary>By the button and by the back key alike, the way out leads to where the player came from, with the menu still open.</summary>
    protected void LeaveByButtonAndKey(string from, string button)
    {
        string screen = Screen;
        Touch("BackButton");
        Assert.False(CanTouch("BackButton"), "What a closing screen is asked for would outlive it.");
        StepUntil(() => Waiting.IsOpen(from));
        Enter(screen, button);
        Host.Hit(Key.Escape);
        StepUntil(() => Waiting.IsOpen(from));
        Assert.Empty(Errors);
    }

    /// <summary>As soon as it has lain free for half a second.</summary>
    protected void Touch(string name)
    {
        int free = 0;
        StepUntil(() => (free = CanTouch(name) ? free + 1 : 0) > 15);
        Host.Tap(name);
    }

    protected static bool CanTouch(string name) =>
        Touching.CanTap(name) && UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>() is not { isInputLocked: true };
}
