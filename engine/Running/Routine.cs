using System;
using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Steps that go on across frames, as started on a component.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> m_Steps = new();
    private readonly Component m_Owner;
    private List<Routine>? m_Followers;
    private object? m_Wait;
    private int m_Frame;
    private double m_End;
    private bool m_IsStepping;

    internal Routine(Component owner, IEnumerator steps)
    {
        m_Owner = owner;
        m_Steps.Push(steps);
    }

    /// <summary>Ended, failed or stopped.</summary>
    public bool IsDone { get; private set; }

    internal bool IsOwnerInactive => m_Owner.Life != Life.Alive || !m_Owner.GameObject.IsActive;

    /// <summary>Ends it early; what its iterators hold is given back, inner ones first.</summary>
    public void Stop()
    {
        if (Cancel())
        {
            EndCancelled();
        }
    }

    /// <summary>It takes no further step, but nothing is told yet: who is to end with it must not go on because it ends. False when it was over.</summary>
    internal bool Cancel()
    {
        bool isNew = !IsDone;
        IsDone = true;
        return isNew;
    }

    /// <summary>Gives back what it holds and lets go on who waited for it.</summary>
    internal void EndCancelled()
    {
        // An iterator can't be disposed from within its own step: Advance does it then.
        if (!m_IsStepping)
        {
            End();
        }
    }

    /// <summary>Goes on if what it waits for has come.</summary>
    internal void Continue()
    {
        if (!IsDone && !m_IsStepping && !IsOwnerInactive && IsReady())
        {
            Advance();
        }
    }

    internal void ContinueAtEndOfFrame()
    {
        if (!IsDone && !m_IsStepping && !IsOwnerInactive && ReferenceEquals(m_Wait, Wait.EndOfFrame))
        {
            Advance();
        }
    }

    internal void Advance()
    {
        m_IsStepping = true;
        try
        {
            while (!IsDone)
            {
                IEnumerator steps = m_Steps.Peek();
                if (!steps.MoveNext())
                {
                    Dispose(m_Steps.Pop());
                    IsDone = m_Steps.Count == 0;
                }
                else if (!IsDone && !Begin(steps.Current))
                {
                    break;
                }
            }
        }
        catch (Exception exception)
        {
            IsDone = true;
            m_Owner.FailureCount++;
            Log.Failure(m_Owner, "routine", exception);
        }

        m_IsStepping = false;
        if (IsDone)
        {
            End();
        }
    }

    /// <summary>True when the routine needn't wait for it.</summary>
    private bool Begin(object? wait)
    {
        if (wait is IEnumerator inner)
        {
            m_Steps.Push(inner);
            return true;
        }

        // On an inactive object it ends with its first step, also when what it would wait for is over.
        if (IsOwnerInactive)
        {
            IsDone = true;
            return true;
        }

        m_Wait = wait;
        m_Frame = EngineHost.Current.Clock.Frame;
        switch (wait)
        {
            case WaitUntil until:
                return until.Condition();
            case Operation operation:
                return operation.IsDone;
            case Routine routine:
                if (routine.IsDone)
                {
                    return true;
                }

                (routine.m_Followers ??= []).Add(this);
                return false;
            case WaitForSeconds seconds:
                m_End = EngineHost.Current.Clock.Elapsed + seconds.Length;
                return false;
            case null or Wait:
                return false;
            default:
                throw new InvalidOperationException($"A routine can't wait for {wait.GetType().Name}.");
        }
    }

    private bool IsReady() => m_Wait switch
    {
        WaitUntil until => IsConditionMet(until),
        Operation operation => operation.IsDone,
        Routine routine => routine.IsDone,
        WaitForSeconds => m_Frame < EngineHost.Current.Clock.Frame && EngineHost.Current.Clock.Elapsed >= m_End,
        null => m_Frame < EngineHost.Current.Clock.Frame,
        _ => false,
    };

    private bool IsConditionMet(WaitUntil until)
    {
        try
        {
            return until.Condition();
        }
        catch (Exception exception)
        {
            m_Owner.FailureCount++;
            Log.Failure(m_Owner, "routine", exception);
            Stop();
            return false;
        }
    }

    private void End()
    {
        m_Owner.Routines?.Remove(this);
        while (m_Steps.TryPop(out IEnumerator? steps))
        {
            Dispose(steps);
        }

        // Who waited for it goes on in this very step.
        foreach (Routine follower in m_Followers ?? [])
        {
            follower.Continue();
        }

        m_Followers = null;
    }

    private void Dispose(IEnumerator steps)
    {
        if (steps is IDisposable disposable)
        {
            Guard.Call(disposable.Dispose, m_Owner);
        }
    }
}
