using System.Collections.Generic;
using App.General;

namespace App.Work;

/// <summary>An alarm at a second of the server clock, <c>scheduleTime</c> seconds before what it announces.</summary>
internal readonly record struct Alarm(string name, int type, long checkTime, int scheduleTime);

/// <summary>The pending alarms of a schedule: a tick without a change costs one look at the clock.</summary>
internal sealed class AlarmTable<TKey>(int capacity)
    where TKey : notnull
{
    private readonly Dictionary<TKey, Alarm> m_WorkDictionary = new(capacity);

    /// <summary>The last alarm of each key that has rung.</summary>
    private readonly Dictionary<TKey, Alarm> m_RungDictionary = new(capacity);

    private TKey? m_WorkId;
    private long m_CheckTime = long.MaxValue;
    private bool m_Dirty;

    /// <summary>0 until a server has told the time.</summary>
    private static int Now => TimeManager.instance?.GetUnixTime() ?? 0;

    /// <summary>Replaces the alarm of the same key.</summary>
    public void Set(TKey key, string name, int type, int finishTime, int scheduleTime) => Set(key, new Alarm(name, type, (long)finishTime - scheduleTime, scheduleTime));

    /// <summary>
    /// Sets the alarm if its time is still ahead; withdraws that of the same key otherwise. One that has rung doesn't ring again, even if a late
    /// answer has set the clock back a little since.
    /// </summary>
    public void SetAhead(TKey key, string name, int type, int finishTime, int scheduleTime)
    {
        Alarm alarm = new(name, type, (long)finishTime - scheduleTime, scheduleTime);
        if (Now >= alarm.checkTime)
        {
            Remove(key);
        }
        else if (alarm != m_RungDictionary.GetValueOrDefault(key))
        {
            Set(key, alarm);
        }
    }

    /// <summary>Withdraws the alarm of a key, if it has one.</summary>
    public void Remove(TKey key) => m_Dirty |= m_WorkDictionary.Remove(key);

    /// <summary>Takes out the alarm of a key if its time has come.</summary>
    public bool TryTake(TKey key, out Alarm alarm)
    {
        bool isDue = m_WorkDictionary.TryGetValue(key, out alarm) && alarm.checkTime <= Now;
        if (isDue)
        {
            Remove(key);
        }

        return isDue;
    }

    /// <summary>Takes out the earliest alarm once its time has come; others that are due wait for the next tick.</summary>
    public bool TryTake(out Alarm alarm)
    {
        if (m_Dirty)
        {
            FindEarliest();
        }

        if (m_WorkId is null || Now < m_CheckTime)
        {
            alarm = default;
            return false;
        }

        m_Dirty = true;
        m_WorkDictionary.Remove(m_WorkId, out alarm);
        m_RungDictionary[m_WorkId] = alarm;
        return true;
    }

    private void Set(TKey key, Alarm alarm)
    {
        m_WorkDictionary[key] = alarm;
        m_Dirty = true;
    }

    private void FindEarliest()
    {
        m_Dirty = false;
        m_WorkId = default;
        m_CheckTime = long.MaxValue;
        foreach ((TKey key, Alarm alarm) in m_WorkDictionary)
        {
            if (alarm.checkTime < m_CheckTime)
            {
                m_WorkId = key;
                m_CheckTime = alarm.checkTime;
            }
        }
    }
}
