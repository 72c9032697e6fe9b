/*
 * Drives the developers' read-outs through their own buttons and compares the text they show:
 * console, frame counter, memory, canvas checker, back key and asset bundles. Tests that need the
 * screen start with StartTools, and those that use the menu open it before they tap its entries.
 * ListRows turns the console into one line of text, so that a single comparison covers kind,
 * wording and order.
 */
using System.IO;
using System.Linq;
using App.General;
using Engine;
using Fwk.Scene;
using Xunit;
using FPSGraph = Fwk.DebugSystem.FPSGraph;
using UIConsole = Fwk.DebugSystem.UIConsole;

namespace Tests;

public sealed class ReadOutTests : ToolsTest
{
    [Fact]
    public void TheConsoleListsWhatTheSwitchesLetThrough()
    {
        StartTools();
        UIConsole.Manager console = UIConsole.Manager.instance!;
        Log.Info("before anybody looked");
        Log.Warning("a warning");
        // With "an " in front this is 15003 characters, more than an entry keeps, so the console
        // also has to show a cut message.
        Log.Error("an " + new string('x', 15000));
        Step(2);
        console.SetDisplay(true);
        Step(2);
        Host.Tap("ResetButton");
        Assert.Equal("", ListRows());

        Log.Info("one");
        Log.Warning("two");
        Log.Error("three");
        try
        {
            throw new InvalidDataException("broken");
        }
        catch (InvalidDataException exception)
        {
            Log.Failure(null, "four", exception);
        }

        Step(3);
        // Errors and exceptions both show an E, yet have switches of their own: below, "three"
        // stays when "four" goes.
        Assert.Equal("L one, W two, E three, E four: InvalidDataException: broken", ListRows());
        Host.Tap("ToggleLog");
        Host.Tap("ToggleException");
        Step(2);
        Assert.Equal("W two, E three", ListRows());
        Step(30);
        // Rows are numbered as they are shown after filtering, so 01 is "three" and not "two".
        Host.Tap("ScrollRect/01");
        Assert.Equal("Error", Host.FindShown("TextKind").GetComponent<Text>()!.Content);
        Host.Tap("DetailCloseButton");
        console.SetDisplay(false);
        // The errors were logged on purpose and must not be left in the list.
        Errors.Clear();
    }

    /// <summary>
    /// The limit itself is still kept whole: 15000 stays 15000, and 15001 loses one character.
    /// </summary>
    [Fact]
    public void LongMessagesAreCut() =>
        Assert.Equal((14999, 15000, 15000), (Length(14999), Length(15000), Length(15001)));

    [Fact]
    public void FramesAreCountedAndMemoryIsRead()
    {
        StartTools();
        FPSGraph.Manager graph = UIConsole.Manager.instance!.Transform.Parent!.GameObject.GetComponentInChildren<FPSGraph.Manager>()!;
        graph.SetDisplayFPSCounter(true);
        Step(20);
        Assert.Equal("30.00", Host.FindShown("TextFPSCounter").GetComponent<Text>()!.Content);
        Time.Scale = 0.5f;
        Step(40);
        // Set back before the assertion, so that a failure does not leave the game at half speed.
        // The counter must go by real frames and still read 30 at that scale.
        Time.Scale = 1;
        Assert.Equal("30.00", Host.FindShown("TextFPSCounter").GetComponent<Text>()!.Content);
        // 10 << 20 is 10485760 bytes, or 10240 KB, filled up to six digits; half of 20480 KB gives
        // 50.0%.
        Assert.Equal("M:010240/020480 KB(50.0%)", FPSGraph.Memory.Format('M', 10 << 20, 20 << 20));
        graph.SetDisplayFPSCounter(false);
        Assert.False(graph.Enabled);
    }

    [Fact]
    public void CanvasesAreFoundAndSwitchedOff()
    {
        StartTools();
        OpenMenu();
        Host.Tap("NextButton");
        Host.Tap("CanvasChecker");
        Host.Tap("MenuCloseButton");
        // The menu has to be gone before the checker's rows are tapped.
        StepUntil(() => Menu.phase == Fwk.DebugSystem.DebugMenu.Manager.Phase.StandbyClose);
        CanvasChecker checker = GameObject.Find("CanvasChecker")!.GetComponent<CanvasChecker>()!;
        Step(2);
        Host.Tap("CanvasChecker/00");
        Assert.Equal(CanvasChecker.Mode.Detail, checker.mode);
        Canvas canvas = GameObject.Find("Root Background")!.GetComponent<Canvas>()!;
        Host.Tap("EnabledButton");
        Assert.False(canvas.Enabled);
        Host.Tap("Detail/ResetButton");
        Assert.True(canvas.Enabled);
        Host.Tap("Detail/BackButton");
        Assert.Equal(CanvasChecker.Mode.Search, checker.mode);
    }

    [Fact]
    public void WhatTheGameHoldsOnToIsListed()
    {
        StartTools();
        BackKey.instance!.Push(new GameObject("Window"), static _ => { });
        OpenMenu();
        Host.Tap("Back Key");
        Host.Tap("Asset Bundles");
        // The lock count of 1 is there only while the hold lasts, so the text is read inside the
        // block.
        using (BackKey.Hold())
        {
            Step(2);
            Assert.Equal("Back Key Lock 1\nContent=Window, parameters=none, backward=ok", Host.FindShown("TextBackKey").GetComponent<Text>()!.Content);
        }

        Assert.Equal("Loaded Asset Bundle", Host.FindShown("TextAssetBundles").GetComponent<Text>()!.Content);
    }

    private static int Length(int length) => new UIConsole.Entry(new string('x', length), "", UIConsole.Manager.LogTypeFlag.Log).condition.Length;

    /// <summary>
    /// Components need not come in the order seen on the screen, so rows are sorted by height, the
    /// highest first. The first two texts of a row are its kind and its message.
    /// </summary>
    private static string ListRows() => string.Join(", ", UIConsole.Manager.instance!.GameObject.GetComponentsInChildren<UIConsole.ListItem>()
        .OrderByDescending(static row => ((RectTransform)row.Transform).AnchoredPosition.Y)
        .Select(static row => string.Join(" ", row.GameObject.GetComponentsInChildren<Text>().Take(2).Select(static text => text.Content))));
}
