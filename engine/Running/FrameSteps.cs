using System.Collections.Generic;

namespace Engine;

/// <summary>Who is called in which step of a frame, by execution order, then in the order they were switched on.</summary>
internal sealed class FrameSteps
{
    private readonly SortedList<int, List<Component?>>[] m_Steps = new SortedList<int, List<Component?>>[FrameSlots.Length];
    private readonly bool[] m_HasGaps = new bool[FrameSlots.Length];
    private readonly List<Component> m_Waiting = [];
    private readonly List<Component> m_Starting = [];
    private (List<Component?> List, int Length)[] m_Plan = new (List<Component?>, int)[4];

    public FrameSteps()
    {
        for (int i = 0; i < m_Steps.Length; i++)
        {
            m_Steps[i] = [];
        }
    }

    public void Add(Component component)
    {
        if (!component.IsStarted)
        {
            if (component.Type.HasStart)
            {
                m_Waiting.Add(component);
            }
            else
            {
                component.IsStarted = true;
            }
        }

        for (int step = 0; step < FrameSlots.Length; step++)
        {
            if (component.Type.Overrides((Callback)step) && component.Slots[step] < 0)
            {
                if (!m_Steps[step].TryGetValue(component.Type.Order, out List<Component?>? list))
                {
                    m_Steps[step].Add(component.Type.Order, list = []);
                }

                component.Slots[step] = list.Count;
                list.Add(component);
            }
        }
    }

    public void Remove(Component component)
    {
        for (int step = 0; step < FrameSlots.Length; step++)
        {
            int slot = component.Slots[step];
            if (slot >= 0)
            {
                m_Steps[step][component.Type.Order][slot] = null;
                component.Slots[step] = -1;
                m_HasGaps[step] = true;
            }
        }
    }

    /// <summary>Calls once all that were running when the step began; who joins meanwhile waits for the next.</summary>
    public void Run(Callback step, Callback callback)
    {
        SortedList<int, List<Component?>> orders = m_Steps[(int)step];
        for (int i = 0; i < m_HasGaps.Length; i++)
        {
            // Also of the steps that hardly ever run, or their lists would only grow.
            if (m_HasGaps[i])
            {
                CloseGaps(i);
            }
        }

        // The lists only grow while they are walked, and an order that is new then has nobody to call yet.
        int count = orders.Count;
        if (count > m_Plan.Length)
        {
            m_Plan = new (List<Component?>, int)[count * 2];
        }

        for (int i = 0; i < count; i++)
        {
            List<Component?> list = orders.GetValueAtIndex(i);
            m_Plan[i] = (list, list.Count);
        }

        for (int i = 0; i < count; i++)
        {
            (List<Component?> list, int length) = m_Plan[i];
            for (int k = 0; k < length; k++)
            {
                if (list[k] is { IsStarted: true } component)
                {
                    component.Invoke(callback);
                }
            }
        }
    }

    /// <summary>Makes the first calls that are due, in order of creation.</summary>
    public void RunStarts()
    {
        if (m_Waiting.Count == 0)
        {
            return;
        }

        m_Starting.AddRange(m_Waiting);
        m_Waiting.Clear();
        m_Starting.Sort(static (a, b) => a.CreationNumber.CompareTo(b.CreationNumber));
        foreach (Component component in m_Starting)
        {
            // Switched off meanwhile: it waits again from its next OnEnable on.
            if (component.IsRunning && !component.IsStarted)
            {
                component.IsStarted = true;
                component.Invoke(Callback.Start);
            }
        }

        m_Starting.Clear();
    }

    private void CloseGaps(int step)
    {
        SortedList<int, List<Component?>> orders = m_Steps[step];
        for (int order = 0; order < orders.Count; order++)
        {
            List<Component?> list = orders.GetValueAtIndex(order);
            int kept = 0;
            for (int i = 0; i < list.Count; i++)
            {
                if (list[i] is { } component)
                {
                    component.Slots[step] = kept;
                    list[kept++] = component;
                }
            }

            list.RemoveRange(kept, list.Count - kept);
        }

        m_HasGaps[step] = false;
    }
}
