using System;
using System.Collections.Generic;

namespace App.Work;

/// <summary>Any number of additive effects on an actor, read as a sum for each flag.</summary>
public abstract class EfficacyBuffer<T>
    where T : struct, Enum
{
    private readonly Dictionary<int, Work> m_WorkDictionary = [];
    private int m_IdCounter;

    /// <summary>Gives the id by which the entry is removed; none is ever used twice.</summary>
    public int Add(T flag, int value, float coefficient)
    {
        m_IdCounter++;
        m_WorkDictionary.Add(m_IdCounter, new Work(flag, value, coefficient));
        return m_IdCounter;
    }

    public bool Remove(int entryId) => m_WorkDictionary.Remove(entryId);

    public int GetValue(T flag)
    {
        int value = 0;
        foreach (Work work in m_WorkDictionary.Values)
        {
            if (HasFlag(work.flag, flag))
            {
                value += work.value;
            }
        }

        return value;
    }

    public float GetCoefficient(T flag)
    {
        float coefficient = 1f;
        foreach (Work work in m_WorkDictionary.Values)
        {
            if (HasFlag(work.flag, flag))
            {
                coefficient += work.coefficient;
            }
        }

        return coefficient;
    }

    public void Clear() => m_WorkDictionary.Clear();

    /// <summary>Whether an entry with the flags <paramref name="e"/> counts for a query with the flags <paramref name="f"/>.</summary>
    protected abstract bool HasFlag(T e, T f);

    private readonly struct Work(T flag, int value, float coefficient)
    {
        public readonly T flag = flag;
        public readonly int value = value;
        public readonly float coefficient = coefficient;
    }
}
