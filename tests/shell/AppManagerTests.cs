using App;
using App.Field;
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
        Assert.Equal("TrackSession", told.Calls[3]);
        Server.Trouble.Clear();

        StepUntil(() => Screen == "Title");
        Server.Trouble.Refuse("/login", Code.Warned, text: "Slow down.");
        Minimise();
        StepUntil(() => GameObject.Find("ButtonAction") is not null);

        TrackingManager.instance.TrackPurchaseEvent("order", "stones_10", "10 stones", 480);
        Assert.Equal(new AttributedPurchase("Android_課金", 11760, 480, "JPY", "order", "stones_10", "10 stones", 1), told.Calls[^1]);
    }

    /// <summary>Each pool is emptied, although what it drops stands at the top of the scene.</summary>
    [Fact]
    public void GoingAwayEmptiesAllPools()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Pool[] pools = [Add(), Add()];
        Minimise();
        Assert.All(pools, pool => Assert.True(pool.Waiting.IsNull()));
        Assert.Empty(Errors);

        static Pool Add()
        {
            Pool pool = new GameObject("Pool").AddComponent<Pool>();
            pool.Waiting = new GameObject("Waiting");
            return pool;
        }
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
        public GameObject? Waiting { get; set; }

        public void DestroyUnused() => Waiting!.Destroy();
    }
}
