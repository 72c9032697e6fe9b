using System;
using Fwk.Core;

namespace App.Work;

/// <summary>Announces by the server clock that field efficacies are about to end, and that they have ended.</summary>
public sealed class EfficacySchedule(Action<string, int, int>? onFinish)
{
    private readonly AlarmTable<(int Id, int ScheduleTime)> m_Alarms = new(capacity: 16);

    /// <summary>Replaces the alarms of the same efficacy; those whose time has passed are only withdrawn. Two that do the same have an end each.</summary>
    public void SetEfficacy(int efficacyId, string efficacyName, int efficacyIcon, int finishTime)
    {
        foreach (int scheduleTime in (ReadOnlySpan<int>)[EfficacyScheduleTime.MinutesA, EfficacyScheduleTime.MinutesB, EfficacyScheduleTime.MinutesC, EfficacyScheduleTime.MinutesD])
        {
            m_Alarms.SetAhead((efficacyId, scheduleTime), efficacyName, efficacyIcon, finishTime, scheduleTime);
        }
    }

    /// <summary>Called once a frame; rings at most one alarm.</summary>
    public void Update()
    {
        if (m_Alarms.TryTake(out Alarm alarm))
        {
            onFinish.Call(alarm.name, alarm.type, alarm.scheduleTime);
        }
    }
}
