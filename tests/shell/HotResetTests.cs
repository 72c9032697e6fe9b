/*
 * Resets the running game at many moments and checks that it comes back to the same logo. Each
 * test first plays to the map, resets, and goes on from StepUntilLogo, which waits until the logo
 * is ready and checks that no dialog is open. The first two tests then compare the number of
 * objects with that of an earlier reset and try the back key. GoSomewhere picks the moment of the
 * next reset from the round's number and from m_Random.
 */
using System;
using System.Linq;
using App.General;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Resets the running game from wherever it is.</summary>
public sealed class HotResetTests : ServedGameTest
{
    /// <summary>
    /// The fixed seed gives the same numbers of frames in every run, so a failing round can be
    /// repeated.
    /// </summary>
    private readonly Random m_Random = new(7);

    [Fact]
    public void AHundredResetsAlwaysLeadToACleanLogo()
    {
        StartGame();
        StepUntilLogo();
        Host.Tap("Page");
        // One visit to the map comes before the count, so that what is made once and kept is
        // already in it.
        StepToMap();
        AppManager.instance!.HotReset();
        StepUntilLogo();
        int objects = CountObjects();
        for (int i = 0; i < 100; i++)
        {
            GoSomewhere(i);
            AppManager.instance.HotReset();
            StepUntilLogo();
            Assert.True(objects == CountObjects(), $"Reset {i}: {objects} objects became {CountObjects()}: {Describe()}");
            Assert.Equal(-1, BackKey.instance!.CalculateContentIndex(false));
            Assert.True(IsBackKeyFree(), $"Reset {i}: the back key is locked.");
        }

        // And it can be played as before.
        Host.Tap("Page");
        StepUntil(() => Screen == "Title" && Fade.instance is { isPlaying: false });
        Assert.Empty(Errors);
    }

    [Fact]
    public void ResetsFromTheMapAndItsScreensLeaveNothingBehind()
    {
        // An empty name resets straight from the map.
        string[] screens = ["", "AugmentedRealityMode", "PlayerCreation", "SelectBlockBonus", "", "Quest", "Startup", "Prologue"];
        StartGame();
        StepUntilLogo();
        int objects = 0;
        for (int i = 0; i < screens.Length; i++)
        {
            Host.Tap("Page");
            StepToMap();
            Step(m_Random.Next(60));
            // Pause and return come without a frame between them, unlike in GoSomewhere.
            Host.SetPaused(true);
            Host.SetPaused(false);
            if (screens[i] is { Length: > 0 } screen)
            {
                SequenceManager.instance!.RequestChange(screen, true);
                Step(m_Random.Next(60));
            }

            AppManager.instance!.HotReset();
            StepUntilLogo();
            // The first reset sets the count that the later ones must match.
            objects = i == 0 ? CountObjects() : objects;
            Assert.True(objects == CountObjects(), $"Reset {i} {screens[i]}: {objects} objects became {CountObjects()}: {Describe()}");
            Assert.True(IsBackKeyFree(), $"Reset {i}: the back key is locked.");
        }

        Assert.True(Errors.Count == 0, string.Join("\n", Errors));
    }

    [Fact]
    public void WhatAScreenHasOpenedOverItselfGoesWithIt()
    {
        StartGame();
        StepUntilLogo();
        Host.Tap("Page");
        StepToMap();
        // Both are opened directly over the map and left open, so the reset alone has to clear
        // them away.
        SortFilter.Open([Host.Content.Load<GameObject>("Prefabs/UI/SortFilter3")!], 3);
        MagicLevelUpProduction.InstaniatePrefab(Host.Content.Load<GameObject>("Prefabs/UI/MagicLevelUpProduction")!)!.Setup(250000081, 120, null);
        Step(20);
        AppManager.instance!.HotReset();
        StepUntilLogo();
        Assert.Empty(Errors);
    }

    /// <summary>Some way into the start, by skips, dialogs, pauses and screen changes.</summary>
    private void GoSomewhere(int round)
    {
        // Rounds 3, 7, 11 and so on leave the logo untapped.
        if (round % 4 != 3)
        {
            Host.Tap("Page");
        }

        // Rounds 5, 15, 25 and so on reach the title before the random frames begin.
        if (round % 10 == 5)
        {
            StepUntil(() => Screen == "Title");
        }

        int frames = m_Random.Next(1, 140);
        for (int frame = 0; frame < frames; frame++)
        {
            Step();
            // Sleeps 0 or 1 ms, so that work on other threads gets further in some frames than in
            // others.
            System.Threading.Thread.Sleep(m_Random.Next(2));
        }

        switch (round % 5)
        {
            case 1:
                // The reset has to remove the question without answering it: either answer fails
                // the test.
                MessageBox.ShowYesNo("Sure?", "Question", () => Assert.Fail("yes"), () => Assert.Fail("no"));
                Step(m_Random.Next(12));
                break;
            case 2:
                SequenceManager.instance!.RequestChange("BGMSelection", true);
                Step(m_Random.Next(30));
                break;
            case 3:
                BanWindow.Show("Stop.", BanWindow.WindowType.Ban, null);
                Step(m_Random.Next(12));
                break;
            case 4:
                Host.SetPaused(true);
                Step();
                Host.SetPaused(false);
                break;
        }
    }

    private void StepUntilLogo()
    {
        // The reset has dropped the local tables, which the new logo loads.
        StepUntil(() => Downloader.instance!.IsLoadLocalEnd() && GameObject.Find("ButtonInquiry") is not null && Fade.instance is { isPlaying: false });
        // Some more frames show that the logo stays and that no dialog comes late.
        Step(15);
        Assert.Equal("Logo", Screen);
        Assert.Equal([], DialogTest.OpenDialogs.Select(dialog => dialog.Name));
    }

    /// <summary>
    /// Tries the key instead of reading a state: a handler pushed last must get the next Escape. If
    /// something still locks the key, isPressed stays false.
    /// </summary>
    private bool IsBackKeyFree()
    {
        bool isPressed = false;
        BackKey.instance!.Push(new GameObject("Screen"), _ => isPressed = true);
        Host.Hit(Key.Escape);
        // The probe must go, or it would be counted as an object left behind in the next round.
        Utilities.Destroy(GameObject.Find("Screen"));
        Step();
        return isPressed;
    }

    /// <summary>
    /// Counts the Transforms below the roots too, so that something left deep under a surviving
    /// root is noticed.
    /// </summary>
    private int CountObjects() => Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots).Sum(root => root.GetComponentsInChildren<Transform>(true).Count);

    /// <summary>
    /// Gives the count of each root, so that a failure tells where the surplus is.
    /// </summary>
    private string Describe() => string.Join(", ", Host.Scenes.Active.Roots.Concat(Host.Scenes.Resident.Roots)
        .Select(root => $"{root.Name} {root.GetComponentsInChildren<Transform>(true).Count}"));
}
