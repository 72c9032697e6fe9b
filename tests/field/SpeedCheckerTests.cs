/*
 * Lets time pass on the map and counts the speed reports that reach the fake server, the points
 * they earn and the warning after repeated pauses. Time is counted in frames, thirty to the
 * second.
 */
using System;
using System.Linq;
using App.Field;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Walking is reported once a minute and earns points.</summary>
public sealed class SpeedCheckerTests : MapTest
{
    private int Reports => MapServer.Requests.Count(asked => asked.Url.EndsWith("/my/speeds", StringComparison.Ordinal));

    [Fact]
    public void EachMinuteOnTheMapCountsAndTheTimeElsewhereToo()
    {
        int earned = 0;
        SpeedChecker.AddListener(() => earned++);
        MapServer.Respond = _ => Tests.Answer.Data("""{"vmp":120,"addedVmp":7}""");
        // After 59 seconds no report may have been sent; the wait below covers the rest of the
        // minute.
        Step(59 * 30);
        Assert.Equal(0, Reports);
        StepUntil(() => earned == 1);
        Assert.Equal(120, GameWork.instance!.vmp);

        SpeedChecker.instance!.SetEnabled(false);
        // Nothing is sent while the checker is off, but the 90 seconds count, so a report follows
        // soon after it is switched on.
        Step(90 * 30);
        Assert.Equal(1, Reports);
        MapServer.Respond = _ => Tests.Answer.Data("""{"vmp":500,"addedVmp":0}""");
        SpeedChecker.instance.SetEnabled(true);
        StepUntil(() => Reports == 2);
        Step(30 * 30);
        // The second answer adds 0 points: the listener is not called and the total stays 120,
        // although the answer says 500.
        Assert.Equal((2, 1, 120), (Reports, earned, GameWork.instance.vmp));
    }

    [Fact]
    public void EveryFifthReturnToTheGameWarnsOfPlayingAtSpeed()
    {
        for (int i = 1; i <= 5; i++)
        {
            // Checked before each pause, this shows that the first four returns bring no warning.
            Assert.Null(GameObject.Find("SpeedAlertWindow"));
            Host.SetPaused(true);
            Host.SetPaused(false);
            Step(30);
        }

        Assert.NotNull(GameObject.Find("SpeedAlertWindow"));
    }
}
