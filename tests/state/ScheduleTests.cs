/*
 * Checks when the effect and abnormal-state schedules ring. The schedules are not handed a clock,
 * yet follow the time set on the TimeManager created here, so a test sets a second, calls Update
 * once as a frame would, and reads the alarms collected by the callback.
 */
using System.Collections.Generic;
using App.General;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

public sealed class ScheduleTests : EngineTest
{
    private readonly List<(string Name, int Icon, int Left)> m_Alarms = [];
    private readonly EfficacySchedule m_Schedule;
    private readonly TimeManager m_Clock;

    public ScheduleTests()
    {
        m_Schedule = new EfficacySchedule((name, icon, left) => m_Alarms.Add((name, icon, left)));
        m_Clock = new GameObject("Clock").AddComponent<TimeManager>();
        // The tests start at second 1000, and effect ends are given in seconds on the same scale.
        m_Clock.SetUnixTimeMillisecond(1_000_000);
    }

    [Fact]
    public void AnEfficacyAnnouncesItsEndAheadAndAtItsSecond()
    {
        m_Schedule.SetEfficacy("速さ", EfficacyKind.ExpUp, 0, 207, 2000);

        // The end is 2000, so alarms are due 900 and 60 seconds ahead, at 1100 and 1940, and at
        // the end itself. Each pair of times also shows that an alarm is not repeated.
        Assert.Empty(At(1000, 1099));
        Assert.Equal([("速さ", 207, 900)], At(1100, 1939));
        Assert.Equal([("速さ", 207, 60)], At(1940, 1999));
        Assert.Equal([("速さ", 207, 0)], At(2000, 5000));
    }

    [Fact]
    public void OneAlarmRingsInAFrameTheEarliestFirst()
    {
        m_Schedule.SetEfficacy("b", EfficacyKind.GoldUp, 0, 2, 1020);
        m_Schedule.SetEfficacy("a", EfficacyKind.ExpUp, 0, 1, 1010);

        // Both ends have passed by 1050, but one Update gives one alarm, so the second waits for
        // the next call. The order follows the end, not the order of SetEfficacy.
        Assert.Equal([("a", 1, 0)], At(1050));
        Assert.Equal([("b", 2, 0)], At(1050));
        Assert.Empty(At(1050));
    }

    [Fact]
    public void ANewEndOfTheSameEfficacyReplacesTheOld()
    {
        m_Schedule.SetEfficacy("a", EfficacyKind.ParameterOverride, 1, 1, 1500);
        m_Schedule.SetEfficacy("other", EfficacyKind.ParameterOverride, 2, 1, 1500);
        // Kind and id 1 match the first entry, so it is replaced. The new end, 900, is already
        // past and stays silent, while id 2 keeps its own alarms.
        m_Schedule.SetEfficacy("a", EfficacyKind.ParameterOverride, 1, 1, 900);

        // The second update at 1500 would bring out an alarm of "a" still waiting behind the
        // other.
        Assert.Equal([("other", 1, 60), ("other", 1, 0)], [.. At(1440), .. At(1500), .. At(1500)]);
    }

    [Fact]
    public void TheAbnormalStateHasOneAlarm()
    {
        AbnormalSchedule schedule = new((name, left) => m_Alarms.Add((name, 0, left)));
        schedule.SetAbnormal("毒", 1500);
        schedule.SetAbnormal("眠り", 1200);
        foreach (int time in (int[])[1199, 1200, 1500])
        {
            m_Clock.SetUnixTimeMillisecond(time * 1000L);
            schedule.Update();
        }

        // The second state replaced the first, so 1500 is silent. There is no early warning at
        // 1199 either.
        Assert.Equal([("眠り", 0, 0)], m_Alarms);
    }

    [Fact]
    public void NothingRingsBeforeTheServersTimeIsKnown()
    {
        m_Clock.SetUnixTimeMillisecond(0);
        m_Schedule.SetEfficacy("a", EfficacyKind.ExpUp, 0, 1, 1_700_000_000);
        Assert.Empty(At(0, 0));
    }

    /// <summary>
    /// Plays one frame per given second and returns a copy, since the next call clears the shared
    /// list.
    /// </summary>
    private List<(string Name, int Icon, int Left)> At(params int[] times)
    {
        m_Alarms.Clear();
        foreach (int time in times)
        {
            m_Clock.SetUnixTimeMillisecond(time * 1000L);
            m_Schedule.Update();
        }

        return [.. m_Alarms];
    }
}
