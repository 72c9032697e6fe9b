/*
 * Checks the clock that the game sets from the server's time and lets run on with its frames. A
 * TimeManager sits on an object of its own, and Host.Step decides how much time passes. Within a
 * test, later values build on the time that was set last.
 */
using System;
using App.General;
using Engine;
using Xunit;

namespace Tests;

public sealed class ClockTests : EngineTest
{
    private readonly TimeManager m_Clock;

    public ClockTests()
    {
        m_Clock = new GameObject("Clock").AddComponent<TimeManager>();
    }

    [Fact]
    public void TheServersTimeRunsOnWithTheFrames()
    {
        Host.Step(5f);
        // Five seconds have passed, but without a time from the server the clock stays at 0 and
        // invalid.
        Assert.Equal((0, false), (m_Clock.GetUnixTime(), m_Clock.IsValid()));

        m_Clock.SetUnixTimeMillisecond(5999);
        // Seconds are cut off, not rounded: 5999 ms are 5 s.
        Assert.Equal((5, 5999L, true), (m_Clock.GetUnixTime(), m_Clock.GetUnixTimeMillisecond(), m_Clock.IsValid()));

        m_Clock.SetUnixTimeMillisecond(5000);
        Host.Step(1.5f);
        Host.Step(0.1f, hitch: 0.9f);
        // The hitch counts as well: 5000 + 1500 + 100 + 900 = 7500.
        Assert.Equal((7, 7500L), (m_Clock.GetUnixTime(), m_Clock.GetUnixTimeMillisecond()));

        Host.SetPaused(true);
        Host.Step(60f);
        Host.SetPaused(false);
        // The 60 seconds of the pause are not added.
        Assert.Equal(7, m_Clock.GetUnixTime());

        m_Clock.SetUnixTimeMillisecond(67_500);
        Assert.Equal(67, m_Clock.GetUnixTime());
    }

    /// <summary>What ends by the game's clock must have ended for the server, too.</summary>
    [Fact]
    public void ThePlayersClockIsNeverAheadOfTheServers()
    {
        // The answer has come while the last frame took its time.
        Host.Post(() => m_Clock.SetUnixTimeMillisecond(5000));
        // The answer arrives during this step, so the step's own second must not be added to it.
        Host.Step(0.1f, hitch: 0.9f);
        Assert.Equal(5000, m_Clock.GetUnixTimeMillisecond());
        Host.Step(0.5f);
        Assert.Equal(5500, m_Clock.GetUnixTimeMillisecond());
    }

    [Fact]
    public void DatesAreInThePlayersTimeZone()
    {
        DateTime noon = new(2024, 2, 29, 12, 0, 0, DateTimeKind.Utc);
        long seconds = m_Clock.DateToUnixTime(noon);

        Assert.Equal(1_709_208_000, seconds);
        Assert.Equal(noon.ToLocalTime(), m_Clock.UnixTimeToDate(seconds));
        // A date of unspecified kind is read as local time.
        Assert.Equal(seconds, m_Clock.DateToUnixTime(DateTime.SpecifyKind(noon.ToLocalTime(), DateTimeKind.Unspecified)));
        m_Clock.SetUnixTimeMillisecond((seconds * 1000) + 999);
        Assert.Equal(noon.ToLocalTime(), m_Clock.GetDateTime());
    }

    [Fact]
    public void TimesBeyondEveryCalendarAreItsEnds()
    {
        m_Clock.SetUnixTimeMillisecond(long.MaxValue);

        // 9223372036854775807 ms don't fit into an int of seconds, so the result stops at the
        // limit instead of wrapping around.
        Assert.Equal(int.MaxValue, m_Clock.GetUnixTime());
        Assert.Equal(9999, m_Clock.GetDateTime().Year);
        Assert.Equal(1, m_Clock.UnixTimeToDate(long.MinValue).Year);
    }
}
