/*
 * Plays a night: the game is paused, the server's clock moves on by a day, and after the pause hit
 * points must be full and one more present counted. The constructor hands the server a SetClock,
 * so the test decides what day it is.
 */
using App.Sequence.Home;
using App.Work;
using Fwk.Scene;
using Server;
using Tests.Servers;
using Xunit;

namespace Tests;

/// <summary>Whoever left the game open in the evening comes back to it in the morning.</summary>
public sealed class MorningTests : ServedGameTest
{
    public MorningTests()
        : base(new LocalServerOptions { Clock = new SetClock() })
    {
    }

    [Fact]
    public void TheMapShowsWhatTheNewDayBrings()
    {
        StartGame();
        StepToFreeMap();
        StepUntil(() => SequenceManager.instance!.GameObject.GetComponentInChildren<Controller>() is { Enabled: true });
        GameWork work = GameWork.instance!;
        PlayerWork player = work.playerWork!;
        // A wounded player makes the refill visible.
        player.currentHp = 1;
        int presents = work.badgePresentBoxCount;

        Host.SetPaused(true);
        // The day changes during the pause, so it is the return that has to notice it.
        ServerClock.Now = ServerClock.Now.AddDays(1);
        Host.SetPaused(false);
        StepUntil(() => player.currentHp == player.maxHp && work.badgePresentBoxCount == presents + 1);
        Assert.Empty(Errors);
    }
}
