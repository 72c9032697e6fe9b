using System;
using Fwk.Core;

namespace App.Work;

/// <summary>Announces the end of the player's abnormal state by the server clock.</summary>
public sealed class AbnormalSchedule(Action<string, int>? onFinish)
{
    private const int AbnormalKey = 1;

    private readonly AlarmTable<int> m_Alarms = new(capacity: 1);

    /// <summary>Replaces the alarm; one whose time has passed is only withdrawn.</summary>
    public void SetAbnormal(string abnormalName, int finishTime) =>
        m_Alarms.SetAhead(AbnormalKey, abnormalName, 0, finishTime, AbnormalScheduleTime.MinutesA);

    /// <summary>Called once a frame; rings at most one alarm.</summary>
    public void Update()
    {
        if (m_Alarms.TryTake(out Alarm alarm))
        {
            onFinish.Call(alarm.name, alarm.scheduleTime);
        }
    }
}
