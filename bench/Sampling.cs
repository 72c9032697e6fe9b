using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;

namespace Bench;

/// <summary>Measures two ways of doing the same thing in turns, so that whatever else the machine does hits both.</summary>
internal static class Sampling
{
    /// <summary>The ratio of the medians of their times; what cleans up after each run isn't counted.</summary>
    public static double Ratio(int runs, Action measured, Action against, Action? cleanUp = null)
    {
        List<double> measuredTimes = [];
        List<double> againstTimes = [];
        for (int i = 0; i < runs; i++)
        {
            measuredTimes.Add(Time(measured));
            cleanUp?.Invoke();
            againstTimes.Add(Time(against));
            cleanUp?.Invoke();
        }

        return Median(measuredTimes) / Median(againstTimes);
    }

    public static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    /// <summary>The most that a frame allocates once everything has grown to its size. What doesn't come again within a hundred frames isn't part of it.</summary>
    public static long Allocated(Action frame)
    {
        MostAllocated(frame);
        return Enumerable.Range(0, 3).Min(_ => MostAllocated(frame));
    }

    private static long MostAllocated(Action frame)
    {
        long most = 0;
        for (int i = 0; i < 100; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            frame();
            most = Math.Max(most, GC.GetAllocatedBytesForCurrentThread() - before);
        }

        return most;
    }

    private static double Time(Action action)
    {
        long start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
