using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Does one job after the other beside the frames, so that a crowd of them doesn't take all threads just to wait for each other.</summary>
/// <remarks>Its thread lives as long as there are jobs. The first task of a program costs its start far more than a thread.</remarks>
internal sealed class JobQueue
{
    private readonly Queue<Action> m_Jobs = new();
    private bool m_IsRunning;

    public void Add(Action job)
    {
        lock (m_Jobs)
        {
            m_Jobs.Enqueue(job);
            if (m_IsRunning)
            {
                return;
            }

            m_IsRunning = true;
        }

        new Thread(Run) { IsBackground = true }.Start();
    }

    /// <summary>Returns when all are done.</summary>
    public void Finish()
    {
        lock (m_Jobs)
        {
            while (m_IsRunning)
            {
                Monitor.Wait(m_Jobs);
            }
        }
    }

    private void Run()
    {
        while (Take() is { } job)
        {
            Guard.Call(job);
        }
    }

    private Action? Take()
    {
        lock (m_Jobs)
        {
            if (m_Jobs.TryDequeue(out Action? job))
            {
                return job;
            }

            m_IsRunning = false;
            Monitor.PulseAll(m_Jobs);
            return null;
        }
    }
}
