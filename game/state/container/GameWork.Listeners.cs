using System;
using Engine;

namespace App.Work;

/// <remarks>Whoever listens to the alarms of the timers hears the seconds that are left, 0 for the end itself. Without a live container nothing happens.</remarks>
public sealed partial class GameWork
{
    public static void AddListenerOfAbnormalTimerFinish(Action<string, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnAbnormalTimerFinish += call;
        }
    }

    public static void AddListenerOfEfficacyTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnEfficacyTimerFinish += call;
        }
    }

    public static void AddListenerOfTreasureBoxTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnTreasureBoxTimerFinish += call;
        }
    }

    public static void RemoveListenerOfAbnormalTimerFinish(Action<string, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnAbnormalTimerFinish -= call;
        }
    }

    public static void RemoveListenerOfEfficacyTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnEfficacyTimerFinish -= call;
        }
    }

    public static void RemoveListenerOfTreasureBoxTimerFinish(Action<string, int, int> call)
    {
        if (instance is { } self)
        {
            self.m_OnTreasureBoxTimerFinish -= call;
        }
    }

    /// <summary>One that fails does not keep the alarm from the others.</summary>
    private void Tell<T>(T? listeners, Action<T> call)
        where T : Delegate
    {
        foreach (T listener in Delegate.EnumerateInvocationList(listeners))
        {
            Guard.Call(call, listener, this);
        }
    }
}
