/*
 * Draws the opening of chests step by step, in two languages. Both tests start from Home and hand
 * TreasureBoxOpening results that are written out here, so the pictures don't depend on what a
 * server would put into a chest. They wait for a named object to appear, draw, tap a button and go
 * on until the screen is Home again. DrawAfter serves for things in motion, which need a set time
 * before the picture.
 */
using System.Collections.Generic;
using App.Sequence.TreasureBox;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Opens chests one after the other.</summary>
public sealed class OpeningLookTests : ScreenLookTest
{
    private const int Wood = 601000001;
    private const int Jade = 601000004;
    private const int Sword = 330000009;

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void ChestsBurstOpenAndTheirTreasuresFlyOut(string language) => Open("Home", language, false, () =>
    {
        SequenceManager.instance!.RequestChange("TreasureBoxOpening", new Dictionary<string, object?> { ["Results"] = s_Results }, true);
        // A missing ModelRoot gives null, and null > 0 is false, so this waits until a model hangs
        // below it. The two pictures that follow are timed from here, at 0.8 and 1.6 seconds.
        PlayUnseen(() => StepUntil(() => GameObject.Find("ModelRoot")?.Transform.ChildCount > 0));
        DrawAfter(0.8f, $"opening-1-rattles-{language}");
        DrawAfter(0.8f, $"opening-2-bursts-{language}");
        PlayUnseen(() => StepUntil(() => GameObject.Find("NextButton") is not null));
        Show("opening-3-next");

        Host.Tap("NextButton");
        // Nothing in the first chest is marked as new, so it ended without a window. The Sword in
        // the second one is, which brings the PopUp and then the OkButton.
        PlayUnseen(() => StepUntil(() => GameObject.Find("PopUp") is not null));
        DrawAfter(0.6f, $"opening-4-new-{language}");
        PlayUnseen(() => StepUntil(() => GameObject.Find("OkButton") is not null));
        Show("opening-5-window");
        Host.Tap("OkButton");
        PlayUnseen(() => StepUntil(() => GameObject.Find("BackButton") is not null));
        Show("opening-6-exit");
        Host.Tap("BackButton");
        PlayUnseen(() => StepUntil(() => SequenceManager.instance.sequenceName == "Home"));
    });

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void AGuestHasBeenAtAChest(string language) => Open("Home", language, false, () =>
    {
        List<OpenResult> results = [new(601000008, [new(505800120, 1, 0, true, false), new(310000013, 1, 0, false, false)])];
        SequenceManager.instance!.RequestChange("TreasureBoxOpening", new Dictionary<string, object?> { ["Results"] = results }, true);
        PlayUnseen(() => StepUntil(() => GameObject.Find("PopUp") is not null));
        DrawAfter(0.8f, $"guest-1-coin-{language}");
        PlayUnseen(() => StepUntil(() => GameObject.Find("OkButton") is not null));
        Show("guest-2-coin-window");
        Host.Tap("OkButton");
        PlayUnseen(() => StepUntil(() => GameObject.Find("BackButton") is not null));
        Show("guest-3-coins");
        Host.Tap("BackButton");
        // With this chest the button doesn't lead out at once: the guest appears, and a second
        // window has to be closed before the way is free.
        DrawAfter(0.8f, $"guest-4-comes-{language}");
        DrawAfter(2, $"guest-5-smoke-{language}");
        PlayUnseen(() => StepUntil(() => GameObject.Find("OkButton") is not null));
        Show("guest-6-window");
        Host.Tap("OkButton");
        PlayUnseen(() => StepUntil(() => GameObject.Find("GorumoProduction") is null));
        Show("guest-7-exit");
        Host.Tap("BackButton");
        PlayUnseen(() => StepUntil(() => SequenceManager.instance.sequenceName == "Home"));
    });

    /// <summary>
    /// Built anew at each reading, so the two runs don't share a list. The second result carries
    /// two numbers of its own before its contents.
    /// </summary>
    private static List<OpenResult> s_Results =>
    [
        new(Wood, [new(310000001, 3, 0, false, false), new(313000007, 2, 0, false, false)]),
        new(Jade, 5, 1, [new(310000003, 3, 0, false, false), new(Sword, 1, 0, true, false), new(314000002, 2, 0, false, false)]),
    ];

    private void DrawAfter(float seconds, string name)
    {
        PlayUnseen(() => Host.PlayFor(seconds));
        Draw(name);
    }
}
