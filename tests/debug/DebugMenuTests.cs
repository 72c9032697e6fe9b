/*
 * Exercises the settings shown before the game starts and the debug menu that lies over it. The
 * first test sets switches by tapping, follows them into the game and then uses the menu to change
 * screens; the second builds a page of its own and records what its controls report. The
 * positioning settings are static, so the first test puts them back whatever happens.
 */
using System.Collections.Generic;
using App.Data;
using App.Field;
using Engine;
using Fwk.Core;
using Fwk.DebugSystem.DebugMenu;
using Fwk.Graphics;
using Xunit;
using BattleTest = App.Sequence.Development.BattleTest;

namespace Tests;

public sealed class DebugMenuTests : ToolsTest
{
    [Fact]
    public void TheSettingsLeadIntoTheGameAndTheMenuToItsScreens()
    {
        try
        {
            StartTools();
            Host.Tap("ToggleLocalDB");
            Host.Tap("ToggleGPS");
            Host.Tap("Dropdown");
            Step(3);
            Host.Tap("01");
            Host.Tap("DecideButton");
            StepUntil(() => Screen == "Logo");
            Assert.True(GPSManager.DebugSettings.invalid);
            Assert.Equal(35.6664, GPSManager.DebugSettings.location.x);
            Assert.False(Database.DebugSetting.useLocalMasterData || MapManager.DebugSettings.useWorldMap);
            StepUntil(() => Screen == "Title");

            // Nobody plays yet: there is no fight and no map.
            Open("BattleTest");
            // Called directly, with no player at work: going to the fight must do nothing harmful,
            // and going back must lead to the title.
            Get<BattleTest.Main>().GotoBattle();
            UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<BattleTest.View>()!.OnClickBack();
            StepUntil(() => Screen == "Title");

            OpenMenu();
            Host.Tap("Scene List/00");
            StepUntil(() => Screen == "Logo" && Menu.phase == Manager.Phase.StandbyClose);
            Assert.Empty(Errors);
        }
        finally
        {
            (GPSManager.DebugSettings.invalid, GPSManager.DebugSettings.location) = (false, default);
        }
    }

    [Fact]
    public void PagesHoldTheirControlsAndGoRound()
    {
        StartTools();
        List<string> told = [];
        // The start value of 2000 lies above the range of 0 to 1000 and has to be brought down to
        // 1000, which the initial call then reports.
        Menu.AddSlider("Page", "Speed", value => told.Add($"{value}"), 2000, 0, 1000, true, initialCall: true);
        Menu.AddToggle("Page", "Silent", value => told.Add($"{value}"), true, initialCall: false);
        RootToggleGroup group = Menu.AddToggleGroup("Page", "One of", Color.White);
        group.AddToggle("First", value => told.Add($"first {value}"), true, initialCall: false);
        group.AddToggle("Second", value => told.Add($"second {value}"), false, initialCall: false);
        // The toggles were added without an initial call; had one reported anyway, its text would
        // stand in the list and fail here.
        Assert.All(told, value => Assert.Equal("1000", value));

        OpenMenu();
        Assert.Null(GameObject.Find("Speed"));
        // One step back from the page on which the menu opens must reach the added one, so the
        // pages form a ring.
        Host.Tap("PrevButton");
        Assert.Equal("1000.00", Host.FindShown("Speed/Value").GetComponent<Text>()!.Content);
        told.Clear();
        Host.Tap("Second");
        // The toggle that loses its place reports before the one that takes it.
        Assert.Equal(["first False", "second True"], told);

        // Takes away the page that is on show; the menu must still be able to move on to one that
        // exists.
        Menu.Remove("Page");
        Host.Tap("NextButton");
        Host.FindShown("Scene List");
        Host.Tap("MenuCloseButton");
        StepUntil(() => Menu.phase == Manager.Phase.StandbyClose);
        Assert.Null(GameObject.Find("Scene List"));
    }
}
