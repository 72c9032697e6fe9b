using System;
using System.Threading;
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
        : base(options ?? new LocalServerOptions())
    {
        StartGame();
        StepToFreeMap();

        // All menus are open to the player.
        GameFunction.instance!.InitializePlayerLevel(9);
        GameFunction.instance.InitializePlayerRank(9);
        SequenceManager.instance!.RequestChange("Home", false);
        Step();
        StepUntil(() => IsOpen("Home"));
    }

    /// <summary>Touches one thing after the other, each as soon as it lies free and still, until the screen is open.</summary>
    protected void Enter(string screen, params string[] buttons)
    {
        Array.ForEach(buttons, Touch);
        StepUntil(() => IsOpen(screen));
        Step(20);
    }

    /// <summary>By the button and by the back key alike, the way out leads to where the player came from, with the menu still open.</summary>
    protected void LeaveByButtonAndKey(string from, string button)
    {
        string screen = Screen;
        Touch("BackButton");
        Assert.False(CanTouch("BackButton"), "What a closing screen is asked for would outlive it.");
        StepUntil(() => IsOpen(from));
        Enter(screen, button);
        Host.Hit(Key.Escape);
        StepUntil(() => IsOpen(from));
        Assert.Empty(Errors);
    }

    protected void Touch(string name)
    {
        for (int i = 0; i < 1000 && !CanTouch(name); i++)
        {
            Host.StepInTime();
            Thread.Sleep(1);
        }

        Step(15);
        Host.Tap(name);
    }

    protected static bool CanTouch(string name)
    {
        string[] names = name.Split('/');
        GameObject? target = GameObject.Find(names[0]);
        foreach (string inner in names[1..])
        {
            target = target?.GetComponentsInChildren<Transform>().Find(child => child.Name == inner)?.GameObject;
        }

        return target is not null
            && UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>() is not { isInputLocked: true }
            && HitTest.Find(Touching.GetPlace(target))?.GameObject.Transform.IsChildOf(target.Transform) == true;
    }

    protected static bool IsOpen(string screen) =>
        Screen == screen && SequenceManager.instance!.GameObject.GetComponentInChildren<SequenceBase>()?.IsInitialized() == true;
}
