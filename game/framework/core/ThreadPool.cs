using System;
using System.Collections.Generic;
using Engine;

namespace Fwk.Core;

/// <summary>Runs queued jobs on a few resident threads. Jobs must not touch engine objects.</summary>
public sealed class ThreadPool : SingletonBehaviour<ThreadPool>
{
    [Authored] private int m_WorkerNum = 8;
    private Pool? m_Pool;

    /// <summary>May be called from any thread.</summary>
    public void SetJob(Action job) => m_Pool?.SetJob(job);

    /// <summary>Returns when every queued job has run.</summary>
    public void WaitAllJob() => m_Pool?.WaitAllJob();

    protected override void OnCreateSingleton()
    {
        m_Pool = new Pool();
        m_Pool.Create(m_WorkerNum);
    }

    protected override void OnDestroySingleton()
    {
        m_Pool?.Destroy();
        m_Pool = null;
    }

    /// <summary>Hands jobs to idle workers in the order they were queued; sleeps while there are none.</summary>
    private sealed class Pool : Thread
    {
        private readonly Queue<Action> m_JobList = new();
        private Worker[] m_WorkerArray = [];

        public void Create(int workerNum)
        {
            lock (lockObject)
            {
                m_WorkerArray = new Worker[workerNum];
                for (int i = 0; i < workerNum; i++)
                {
                    m_WorkerArray[i] = new Worker();
                }
            }
        }

        public void SetJob(Action job)
        {
            lock (lockObject)
            {
                m_JobList.Enqueue(job);
                Resume();
            }
        }

        public void WaitAllJob()
        {
            while (IsBusy())
            {
                Sleep(1);
            }
        }

        public void Destroy()
        {
            WaitAllJob();
            foreach (Worker worker in m_WorkerArray)
            {
                worker.Stop();
            }

            Stop();
        }

        protected override Return Update()
        {
            lock (lockObject)
            {
                if (m_JobList.Count == 0)
                {
                    // Under the lock, so that no job slips in between the look and the sleep.
                    Suspend();
                }
                else if (Array.Find(m_WorkerArray, static worker => !worker.IsRun()) is { } idle)
                {
                    idle.Run(m_JobList.Dequeue());
                }
            }

            return Return.Continue;
        }

        private bool IsBusy()
        {
            lock (lockObject)
            {
                return m_JobList.Count > 0 || Array.Exists(m_WorkerArray, static worker => worker.IsRun());
            }
        }
    }

    private sealed class Worker : Thread
    {
        private Action? m_Job;

        public void Run(Action job)
        {
            m_Job = job;
            Resume();
        }

        protected override Return Update()
        {
            if (m_Job is { } job)
            {
                m_Job = null;
                Guard.Call(job);
            }

            return Return.Suspend;
        }
    }
}
