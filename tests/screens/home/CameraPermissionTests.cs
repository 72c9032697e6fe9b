/*
 * Opens the photo mode from the map twice, by calling the map's view instead of touching a button,
 * and checks that the window with the camera caption comes before it only the first time.
 */
using System;
using App.Sequence.Home;
using App.UI;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class CameraPermissionTests : ServedGameTest
{
    [Fact]
    public void WhatTheCameraIsForIsExplainedOnce()
    {
        StartGame();
        StepToFreeMap();
        PressCamera();
        StepUntil(static () => Touching.CanTap("CloseButton"));
        Assert.Equal(Texts.Get("PERMISSIOIN_CAPTION_CAMERA"), Host.FindShown("TextMessage").GetComponent<Text>()!.Content);
        Assert.Equal("Home", Screen);
        Host.Tap("CloseButton");
        StepUntil(static () => Touching.CanTap("Shutter") && BackKey.instance!.Describe().StartsWith("Back Key Lock 0", StringComparison.Ordinal));
        Host.Hit(Key.Escape);
        StepUntil(() => Screen == "Home");

        PressCamera();
        // Either button ends the wait, so a second explanation fails on the screen's name, which
        // is still "Home" under that window.
        StepUntil(() => Touching.CanTap("Shutter") || Touching.CanTap("CloseButton"));
        Assert.Equal("AugmentedRealityMode", Screen);
        Assert.Empty(Errors);
    }

    private void PressCamera()
    {
        // Set inside the wait, and only after the controller is enabled, so it is there whenever
        // the wait ends.
        View? view = null;
        StepUntil(() => SequenceManager.instance!.GameObject.GetComponentInChildren<Controller>() is { Enabled: true }
            && (view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()) is { isInputLocked: false });
        view!.OnClickAugmentedRealityMode();
    }
}
