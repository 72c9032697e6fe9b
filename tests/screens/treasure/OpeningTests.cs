/*
 * Checks when the buttons and the Escape key may lead on from an opening chest, which counts are
 * shown, and what becomes of the map behind it. The constructor starts the game on the map. Three
 * tests hand their parameters over through Enter, one lets the map open a gift box by itself, and
 * one asks for the screen without any results. Each of them waits for named objects, comes back to
 * Home and finds Errors empty.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Sequence;
using App.Sequence.TreasureBox;
using App.Sequence.TreasureBoxOpening;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;
using View = App.Sequence.TreasureBoxOpening.View;

namespace Tests;

/// <summary>Chests are shown one after the other, and only an empty one can be left.</summary>
public sealed class OpeningTests : ServedGameTest
{
    private const int Wood = 601000001;
    private const int Potion = 310000001;
    private const int Sword = 330000009;

    public OpeningTests()
    {
        StartGame("English");
        StepToFreeMap();
    }

    /// <summary>
    /// The texts of the Count children, in the order of the icons below Content. Content must exist
    /// already, so wait for a button first.
    /// </summary>
    private static string[] Counts => [.. GameObject.Find("Content")!.GetComponentsInChildren<TreasureBoxResultIcon>().Select(icon => icon.Transform.Find("Count")!.GetComponent<Text>()!.Content)];

    [Fact]
    public void EachChestShowsAllOfItBeforeItCanBeLeft()
    {
        // Kept to compare: the opening puts another camera on the background, and leaving must
        // bring back this very one.
        Canvas background = UIRoot.instance!.FindRoot(UIRoot.Background)!.GetComponent<Canvas>()!;
        Camera camera = background.Camera!;
        Enter(new()
        {
            ["Results"] = (List<OpenResult>)
            [
                new(Wood, [new(Potion, 3, 0, false, false), new(1, 9, 0, true, true)]),
                new(-1, 5, 1, [new(Potion, 4, 2, false, true), new(Sword, 1, 0, true, false)]),
            ],
        });

        // Neither key nor button leads out of a chest that is opening.
        StepUntil(() => GameObject.Find("ModelRoot")?.Transform.ChildCount > 0);
        Assert.NotSame(camera, background.Camera);
        View view = UIRoot.instance!.GameObject.GetComponentInChildren<View>()!;
        // Calls the handler directly, since the button itself isn't shown yet. Neither this nor
        // Escape may skip the opening.
        view.OnClickProxyNextButton();
        Host.Hit(Key.Escape);
        Host.PlayFor(1);
        Assert.Null(GameObject.Find("NextButton"));
        StepUntil(() => GameObject.Find("NextButton") is not null);
        // The first chest holds two entries, but the one numbered 1 with a count of 9 is not
        // listed, and it brings no window either.
        Assert.Equal(["×3"], Counts);
        Host.Hit(Key.Escape);
        Assert.Equal(("TreasureBoxOpening", true), (Screen, GameObject.Find("BackButton") is null));

        // A window may be closed by the key all the same.
        view.OnClickProxyBackButton();
        // The call for the way back, just before, must do nothing while a second chest waits. This
        // one opens that chest, whose new Sword brings the window.
        view.OnClickProxyNextButton();
        StepUntil(() => GameObject.Find("OkButton") is not null);
        Assert.NotNull(GameObject.Find("PopUp"));
        Host.Hit(Key.Escape);
        StepUntil(() => GameObject.Find("BackButton") is not null);
        Assert.Null(GameObject.Find("PopUp"));
        // The result's own 5 and 1 come first, then the 4 and 1 of its contents.
        Assert.Equal(["×5", "×1", "×4", "×1"], Counts);

        // No line lies over a chest: the map tells of it.
        Host.PlayFor(1);
        Assert.Null(GameObject.Find("InformationLogManager"));
        Host.Hit(Key.Escape);
        StepUntil(() => Screen == "Home");
        Assert.Same(camera, background.Camera);
        StepUntil(() => InformationLogManager.instance!.GameObject.GetComponentsInChildren<Text>().Exists(text => text.Content.Contains("Potion", StringComparison.Ordinal)));
        Assert.Empty(Errors);
    }

    [Fact]
    public void WhatNobodyOpenedIsLeftAtOnce()
    {
        // There is no "Results" entry here, and the screen must return to Home without a touch.
        Enter([]);
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);
    }

    /// <summary>The map asks whether to leave the game; before the answer a gift box takes its place.</summary>
    [Fact]
    public void AnAnswerToTheClosingMapLeavesTheWayBack()
    {
        // Presses Escape again and again, with steps between, until the question is up and its
        // NoButton can be tapped.
        StepUntil(() =>
        {
            Host.Hit(Key.Escape);
            Step(20);
            return Touching.CanTap("NoButton");
        });
        // Asked for before the question is answered, so the answer falls into a change that is
        // already requested.
        SequenceManager.instance!.RequestChange("TreasureBoxOpening", true);
        Host.Tap("NoButton");
        StepUntil(() => Screen == "TreasureBoxOpening");
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);
    }

    /// <summary>The map goes on behind a gift box, and its stones are counted.</summary>
    [Fact]
    public void AGiftBoxIsOpenedInPassing()
    {
        // Nothing requests the screen here: the reward alone makes the map open the box. Its 2
        // stones and 1 Potion are the counts expected below.
        GameWork.instance!.GetCriterionBoxInformation().AddReward(new() { id = 603000001, freeWalkStoneCount = 2, items = [new() { id = Potion, count = 1 }] });
        StepUntil(() => Screen == "TreasureBoxOpening" && GameObject.Find("ModelRoot")?.Transform.ChildCount > 0);
        Vector3 place = PlayerWalk.Character!.position;
        Host.Devices.Walker.Jump(new Vector2(12, 0));
        // The character still moves while the box is being opened, so the map behind it hasn't
        // stopped.
        StepUntil(() => PlayerWalk.Character.position != place);
        StepUntil(() => GameObject.Find("BackButton") is not null);
        Assert.Equal(["×2", "×1"], Counts);
        Host.Tap("BackButton");
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);
    }

    /// <summary>All that is new is looked at before the way out is free.</summary>
    [Fact]
    public void TheGuestsChestCannotBeLeftBeforeItIsEmpty()
    {
        Enter(new() { ["Results"] = (List<OpenResult>)[new(601000008, [new(505800120, 1, 0, true, false), new(Sword, 1, 0, true, true)])] });
        // Both entries are marked as new, so two windows come now, and two more once the guest has
        // been and gone.
        for (int i = 0; i < 2; i++)
        {
            CloseWindow();
        }

        StepUntil(() => GameObject.Find("BackButton") is not null);
        Host.Tap("BackButton");
        StepUntil(() => GameObject.Find("OkButton") is not null && GameObject.Find("GorumoProduction") is null);
        CloseWindow();
        // One of the two later windows is closed, and that must not free the way out yet.
        Assert.False(Touching.CanTap("BackButton"));
        CloseWindow();
        StepUntil(() => Touching.CanTap("BackButton"));
        Host.Tap("BackButton");
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);

        void CloseWindow()
        {
            StepUntil(() => GameObject.Find("OkButton") is not null);
            Host.PlayFor(0.5f);
            Host.Tap("OkButton");
            // Waits until the button is gone, or the next call would take this same window for the
            // following one.
            StepUntil(() => GameObject.Find("OkButton") is null);
        }
    }

    private void Enter(Dictionary<string, object?> parameters)
    {
        SequenceManager.instance!.RequestChange("TreasureBoxOpening", parameters, true);
        // Returns as soon as the screen's name has changed. A chest may not be there yet, so the
        // tests wait for the objects they need.
        StepUntil(() => Screen == "TreasureBoxOpening");
    }
}
