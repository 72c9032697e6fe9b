using System;
using Fwk.Core;

namespace App.Work;

/// <summary>Announces by the server's clock what will happen to the player's treasure boxes and slots. It follows one of each kind.</summary>
public sealed class TreasureBoxSchedule(Action<string, int, int>? onFinish)
{
    private const int LostKey = 11;
    private const int OpenKey = 21;
    private const int SlotLostKey = 31;

    /// <summary>Of each: before the end, and at it.</summary>
    private const int Alarms = 5;

    private readonly AlarmTable<int> m_Alarms = new(capacity: 15);

    /// <summary>The box that is lost first.</summary>
    public void SetTreasureBoxLost(int type, int finishTime) => Set(LostKey, TreasureBoxLostScheduleTime.Name, type, finishTime);

    /// <summary>The box that can be opened first.</summary>
    public void SetTreasureBoxOpen(int type, int finishTime)
    {
        LeaveTreasureBoxOpen(finishTime);
        Set(OpenKey, TreasureBoxOpenScheduleTime.Name, type, finishTime);
    }

    /// <summary>The empty slot that is lost first.</summary>
    public void SetTreasureBoxSlotLost(int type, int finishTime) => Set(SlotLostKey, TreasureBoxSlotLostScheduleTime.Name, type, finishTime);

    /// <summary>No box is waited for.</summary>
    public void ClearTreasureBoxOpen()
    {
        LeaveTreasureBoxOpen(0);
        Clear(OpenKey);
    }

    /// <summary>Nothing will be lost.</summary>
    public void ClearLost()
    {
        Clear(LostKey);
        Clear(SlotLostKey);
    }

    /// <summary>Called once a frame; rings at most one alarm.</summary>
    public void Update()
    {
        if (m_Alarms.TryTake(out Alarm alarm))
        {
            onFinish.Call(alarm.name, alarm.type, alarm.scheduleTime);
        }
    }

    /// <summary>The box that was followed until now is ready, which the server has found out a moment earlier: it rings before the next one takes its place.</summary>
    private void LeaveTreasureBoxOpen(int nextFinishTime)
    {
        if (m_Alarms.TryTake(OpenKey, out Alarm alarm) && alarm.checkTime != nextFinishTime)
        {
            onFinish.Call(alarm.name, alarm.type, alarm.scheduleTime);
        }
    }

    /// <summary>The end itself is announced even when it has passed; what should have come before it is not.</summary>
    private void Set(int key, string name, int type, int finishTime)
    {
        m_Alarms.Set(key, name, type, finishTime, TreasureBoxScheduleTime.MinutesA);
        m_Alarms.SetAhead(key + 1, name, type, finishTime, TreasureBoxScheduleTime.MinutesB);
        m_Alarms.SetAhead(key + 2, name, type, finishTime, TreasureBoxScheduleTime.MinutesC);
        m_Alarms.SetAhead(key + 3, name, type, finishTime, TreasureBoxScheduleTime.MinutesD);
        m_Alarms.SetAhead(key + 4, name, type, finishTime, TreasureBoxScheduleTime.MinutesE);
    }

    private void Clear(int key)
    {
        for (int i = 0; i < Alarms; i++)
        {
            m_Alarms.Remove(key + i);
        }
    }
}
