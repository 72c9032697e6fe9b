/*
 * Runs a subclass's Update on a background thread of its own, steered by events that other threads
 * set and reset. The constructor starts the thread at once, but Process blocks on m_RunEvent until
 * Start, Resume or Stop sets it. Each pass then calls Step, whose result decides whether the loop
 * goes on, sleeps again or ends. Once the loop is left, m_EndEvent is set and IsAlive turns false.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using Engine;

namespace Fwk.Core;

/// <summary>A worker thread that sleeps until it is resumed and then repeats its <see cref="Update"/>.</summary>
public abstract class Thread
{
    private readonly System.Threading.Thread m_Thread;
    private readonly ManualResetEvent m_AliveEvent = new(true);
    private readonly ManualResetEvent m_RunEvent = new(false);
    private readonly ManualResetEvent m_EndEvent = new(false);
    private readonly List<WaitHandle> m_WaitHandles = [];

    protected Thread()
    {
        // The thread may run before a subclass's constructor body has finished; the unset
        // m_RunEvent keeps Update from being called that early.
        m_Thread = new System.Threading.Thread(Process) { IsBackground = true, Name = GetType().Name };
        m_Thread.Start();
    }

    public enum Return
    {
        Continue,
        Suspend,
        Stop,
    }

    public ManualResetEvent signal { get; } = new(false);

    public Lock lockObject { get; } = new();

    public static void Sleep(int milliSeconds) => System.Threading.Thread.Sleep(milliSeconds);

    public void Start()
    {
        m_RunEvent.Set();
        m_AliveEvent.Set();
    }

    /// <summary>Lets the thread end after the update it is in.</summary>
    public void Stop()
    {
        m_AliveEvent.Reset();
        // Wakes a sleeping thread, which could otherwise never see that it is to end; IsRun is
        // therefore true after this.
        m_RunEvent.Set();
    }

    /// <summary>Returns when the thread has ended.</summary>
    public void Wait() => m_Thread.Join();

    public void Suspend() => m_RunEvent.Reset();

    public void Resume() => m_RunEvent.Set();

    public void NotifySignal() => signal.Set();

    public void ResetSignal() => signal.Reset();

    public void AddWaitHandle(WaitHandle handle) => m_WaitHandles.Add(handle);

    /// <summary>Returns when all added handles are signalled.</summary>
    public void WaitSignal()
    {
        foreach (WaitHandle handle in m_WaitHandles)
        {
            handle.WaitOne();
        }
    }

    public bool IsAlive() => !m_EndEvent.WaitOne(0);

    public bool IsRun() => m_RunEvent.WaitOne(0);

    /// <summary>Runs on the thread itself; must not touch engine objects.</summary>
    protected abstract Return Update();

    private void Process()
    {
        while (m_AliveEvent.WaitOne(0))
        {
            m_RunEvent.WaitOne();
            // Looked at again because Stop may be what ended the wait; without this, Update would
            // run once more.
            if (m_AliveEvent.WaitOne(0))
            {
                Step();
            }
        }

        m_EndEvent.Set();
    }

    private void Step()
    {
        // Stays Stop when Update throws, so a failure is logged and ends the thread.
        Return result = Return.Stop;
        try
        {
            result = Update();
        }
        catch (Exception exception)
        {
            Log.Failure(null, m_Thread.Name!, exception);
        }

        switch (result)
        {
            case Return.Stop:
                Stop();
                break;
            case Return.Suspend:
                Suspend();
                break;
            default:
                // Keeps a thread with nothing to wait for from taking up a whole core.
                Sleep(1);
                break;
        }
    }
}
