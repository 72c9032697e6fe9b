using System;
using System.Globalization;
using Fwk.Core;

namespace App.Work;

/// <summary>Announces by the server clock that field efficacies are about to end, and that they have ended.</summary>
public sealed class EfficacySchedule(Action<string, int, int>? onFinish)
{
    private readonly AlarmTable<string> m_Alarms = new(capacity: 16);

    /// <summary>Replaces the alarms of the same kind and bit; those whose time has passed are only withdrawn.</summary>
    public void SetEfficacy(string efficacyName, int efficacyKind, int efficacyBit, int efficacyIcon, int finishTime)
    {
        string prefix = unchecked((efficacyKind * 10000) + efficacyBit).ToString(CultureInfo.InvariantCulture);
        m_Alarms.SetAhead(prefix + "0", efficacyName, efficacyIcon, finishTime, EfficacyScheduleTime.MinutesA);
        m_Alarms.SetAhead(prefix + "1", efficacyName, efficacyIcon, finishTime, EfficacyScheduleTime.MinutesB);
        m_Alarms.SetAhead(prefix + "2", efficacyName, efficacyIcon, finishTime, EfficacyScheduleTime.MinutesC);
        m_Alarms.SetAhead(prefix + "3", efficacyName, efficacyIcon, finishTime, EfficacyScheduleTime.MinutesD);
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
