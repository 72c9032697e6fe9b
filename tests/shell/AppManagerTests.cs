/*
 * Plays the served game to its title, minimises it and checks that the login and the tracking
 * calls follow its return. Server.Trouble refuses logins while a rule is set, so the order of
 * Refuse, Minimise and Clear decides which login fails. The second test needs a running game too,
 * but checks DestroyFieldObjects on pools of its own.
 */
using System.Linq;
using App;
using App.Field;
using App.General;
using Engine;
using Server.Rules;
using Xunit;

namespace Tests;

public sealed class AppManagerTests : ServedGameTest
{
    [Fact]
    public void ComingBackLogsInAgainOnceTheGameRuns()
    {
        NoAttribution told = (NoAttribution)Host.Devices.Attribution;
        StartGame();
        WaitFor("ButtonInquiry");
        Assert.Equal(["Activate", "TrackInstall", "TrackSession"], told.Calls);

        // The refusal waits for the first login.
        Server.Trouble.Refuse("/login", Code.Warned, text: "Slow down.");
        Minimise();
        Step(30);
        Assert.Null(GameObject.Find("ButtonAction"));
        // Index 3 is the first call after the three checked above, so the return has tracked
        // another session.
        Assert.Equal("TrackSession", told.Calls[3]);
        Server.Trouble.Clear();

        // Nothing is tapped here: with the refusal lifted, the game has to reach the title by
        // itself.
        StepUntil(() => Screen == "Title");
        Server.Trouble.Refuse("/login", Code.Warned, text: "Slow down.");
        Minimise();
        StepUntil(() => GameObject.Find("ButtonAction") is not null);

        TrackingManager.instance.TrackPurchaseEvent("order", "stones_10", "10 stones", 480);
        Assert.Equal(new AttributedPurchase("Android_課金", 11760, 480, "JPY", "order", "stones_10", "10 stones", 1), told.Calls[^1]);
    }

    /// <summary>What a pool keeps may stand beside it in the scene.</summary>
    [Fact]
    public void EveryPoolGivesBackWhatItKeeps()
    {
        StartGame();
        Step(2);
        Pool[] pools = [.. Enumerable.Range(0, 3).Select(i => new GameObject($"Pool {i}").AddComponent<Pool>())];
        AppManager.instance!.DestroyFieldObjects();
        Step();
        Assert.All(pools, pool => Assert.True(pool.Kept.IsNull()));
        Assert.Empty(Errors);
    }

    private void Minimise()
    {
        Host.SetPaused(true);
        Step();
        Host.SetPaused(false);
        Step();
    }

    private sealed class Pool : Component, IPool
    {
        /// <summary>
        /// It has no parent, so destroying the pool's own object would not take it along.
        /// </summary>
        public GameObject Kept { get; } = new("Kept");

        public void DestroyUnused() => Kept.Destroy();
    }
}
