/*
 * Checks how the game starts and how it moves from one sequence to the next. The first test asks
 * Bootstrap.IsFade about pairs of names without running anything. The second starts the game with
 * a server that gives null for an answer, then requests the changes itself through
 * SequenceManager.
 */
using App.General;
using App.Network;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class BootstrapTests : GameTest
{
    /// <summary>
    /// Title, Startup and Home follow each other without a fade, as do the two viewers. An unknown
    /// pair doesn't fade either, but a change from an unknown name to Logo does.
    /// </summary>
    [Theory]
    [InlineData("Logo", "Loading", true)]
    [InlineData("Loading", "Title", true)]
    [InlineData("Title", "Startup", false)]
    [InlineData("Startup", "Home", false)]
    [InlineData("Title", "PlayerCreation", true)]
    [InlineData("PlayerCreation", "Prologue", true)]
    [InlineData("Home", "MonsterViewer", true)]
    [InlineData("MonsterViewer", "ItemViewer", false)]
    [InlineData("Nowhere", "Elsewhere", false)]
    [InlineData("Nowhere", "Logo", true)]
    public void OnlyChangesBetweenGroupsFade(string previous, string next, bool isFade) => Assert.Equal(isFade, Bootstrap.IsFade(previous, next));

    [Fact]
    public void TheLogoComesFirstInItsSceneAndOnlyHomeTakesSeveralFingers()
    {
        // The loading screen waits for it.
        using FakeServer server = new() { Respond = static _ => null };
        // Set before the start, so that the first requests already go to the fake server.
        NetworkConfig.Server = server.Address;
        StartGame();
        Step(10);
        Assert.Equal(("Logo", "Default", false), (SequenceManager.instance!.sequenceName, Host.Scenes.Active.Name, Host.Input.IsMultiTouch));
        Assert.False(GameWork.instance.IsNull() || GameFunction.instance.IsNull());
        Assert.Equal(
            [("SetStatusBar", SystemBarLook.TranslucentOverContent), ("SetNavigationBar", SystemBarLook.Visible)],
            ((NoSystemBars)Host.Devices.SystemBars).Calls);
        Scene scene = Host.Scenes.Active;

        SequenceManager.instance.RequestChange("Loading", false);
        Step(30);
        Assert.Equal("Loading", SequenceManager.instance.sequenceName);
        // Sequences change within one scene, so the very same object has to be active still.
        Assert.Same(scene, Host.Scenes.Active);

        SequenceManager.instance.RequestChange("Home", false);
        Step(60);
        Assert.True(Host.Input.IsMultiTouch);
    }
}
