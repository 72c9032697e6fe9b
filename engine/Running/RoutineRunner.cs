using System.Collections;
using System.Collections.Generic;

namespace Engine;

/// <summary>Runs the routines of all components, in the order in which they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> m_Routines = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        Routine routine = new(owner, steps);
        routine.Advance();
        if (!routine.IsDone)
        {
            if (routine.IsOwnerInactive)
            {
                routine.Stop();
            }
            else
            {
                m_Routines.Add(routine);
            }
        }

        return routine;
    }

    public void StopAll(Component owner)
    {
        for (int i = 0; i < m_Routines.Count; i++)
        {
            if (m_Routines[i].IsOwnedBy(owner))
            {
                m_Routines[i].Stop();
            }
        }
    }

    /// <summary>Ends the routines whose objects have become inactive.</summary>
    public void StopInactive()
    {
        for (int i = 0; i < m_Routines.Count; i++)
        {
            if (m_Routines[i].IsOwnerInactive)
            {
                m_Routines[i].Stop();
            }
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
