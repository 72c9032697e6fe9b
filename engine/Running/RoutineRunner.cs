using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Runs the routines of all components, in the order in which they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> m_Routines = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        // In the list before its first step, which may stop all routines of its component.
        Routine routine = new(owner, steps);
        m_Routines.Add(routine);
        (owner.Routines ??= []).Add(routine);
        routine.Advance();
        if (routine.IsOwnerInactive)
        {
            routine.Stop();
        }

        return routine;
    }

    public void StopAll(Component owner)
    {
        if (owner.Routines is { Count: > 0 } routines)
        {
            Stop([.. routines]);
        }
    }

    /// <summary>Ends them together: first none of them goes on any more, then each gives back what it holds.</summary>
    public static void Stop(List<Routine> routines)
    {
        routines.RemoveAll(static routine => !routine.Cancel());
        foreach (Routine routine in routines)
        {
            routine.EndCancelled();
        }
    }

    /// <summary>One step for each that was there when the step began.</summary>
    public void Run()
    {
        int count = m_Routines.Count;
        for (int i = 0; i < count; i++)
        {
            m_Routines[i].Continue();
        }

        m_Routines.RemoveAll(static routine => routine.IsDone);
    }

    public void RunEndOfFrame()
    {
        int count = m_Routines.Count;
        for (int i = 0; i < count; i++)
        {
            m_Routines[i].ContinueAtEndOfFrame();
        }
    }
}
