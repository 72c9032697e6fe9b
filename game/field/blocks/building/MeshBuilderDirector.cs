using System;
using System.Collections.Generic;
using System.Diagnostics;
using Engine;
using Fwk.Core;

namespace App.Field.Maps;

/// <summary>Lets blocks be built a few in each frame, the nearest kind first, so that new tiles never hold a frame up.</summary>
public sealed class MeshBuilderDirector : SingletonBehaviour<MeshBuilderDirector>
{
    private const int MaxProcess = 32;

    /// <summary>Who waits, in the order in which they came; by priority.</summary>
    private readonly OrderedDictionary<IBuilder, bool>[] m_Requests = [[], [], []];

    public enum Priority
    {
        Low,
        Medium,
        High,
    }

    /// <summary>After so long no other build begins in a frame.</summary>
    internal TimeSpan budget { get; set; } = TimeSpan.FromMilliseconds(2);

    /// <summary>Somebody waits.</summary>
    public bool isBusy => Array.Exists(m_Requests, static waiting => waiting.Count > 0);

    public static void AddIfExist(IBuilder builder, Priority priority) => instance?.Add(builder, priority);

    public static void RemoveIfExist(IBuilder builder) => instance?.Remove(builder);

    /// <summary>Has it built soon. One that waits already keeps its place.</summary>
    public void Add(IBuilder builder, Priority priority) => m_Requests[(int)priority].TryAdd(builder, true);

    /// <summary>One that waits at several priorities gives up the highest.</summary>
    public void Remove(IBuilder builder)
    {
        int priority = (int)Priority.High;
        while (priority >= 0 && !m_Requests[priority].Remove(builder))
        {
            priority--;
        }
    }

    protected override void OnUpdate() => BuildSome();

    /// <summary>As many as a frame has time for.</summary>
    internal void BuildSome()
    {
        long start = Stopwatch.GetTimestamp();
        int count = 0;
        int priority = (int)Priority.High;
        while (priority >= 0 && count < MaxProcess && (count == 0 || Stopwatch.GetElapsedTime(start) < budget))
        {
            OrderedDictionary<IBuilder, bool> waiting = m_Requests[priority];
            if (waiting.Count == 0)
            {
                priority--;
                continue;
            }

            IBuilder builder = waiting.GetAt(0).Key;
            waiting.RemoveAt(0);
            Guard.Call(static waiting => waiting.Build(), builder);
            count++;
        }
    }

    protected override void OnDestroySingleton() => Array.ForEach(m_Requests, waiting => waiting.Clear());
}
