/*
 * Keeps at most one entry for each flag in a dictionary that compares keys with T2. Set overwrites
 * the flag's entry, or adds one, and returns a fresh id; the getters read that entry and fall back
 * to neutral values when there is none. Reset with an id removes the entry only while that id is
 * the flag's latest, so an older effect that ends late can't take its successor away.
 */
using System;
using System.Collections.Generic;

namespace App.Work;

/// <summary>One effect for each flag value, in which the latest setting wins.</summary>
public class EfficacyOverride<T1, T2>
    where T1 : struct, Enum
    where T2 : IEqualityComparer<T1>, new()
{
    private readonly Dictionary<T1, Work> m_WorkDictionary = new(new T2());
    /// <summary>
    /// Shared by all flags and left alone by Clear, so an id from before a Clear can't match an
    /// entry set after it. The first id is 1.
    /// </summary>
    private int m_IdCounter;

    /// <summary>Gives the id of this setting, by which only it can be undone; none is ever used twice.</summary>
    public int Set(T1 flag, int value, float coefficient, int iconId, int appliedTime, int expireTime, string name, string description)
    {
        if (!m_WorkDictionary.TryGetValue(flag, out Work? work))
        {
            work = new Work();
            m_WorkDictionary.Add(flag, work);
        }

        // The former values are lost, not stacked: after ids 1 and 2 for one flag, Reset with 1
        // does nothing, and Reset with 2 leaves the flag empty instead of bringing 1 back.
        work.Set(++m_IdCounter, value, coefficient, iconId, appliedTime, expireTime, name, description);
        return m_IdCounter;
    }

    /// <summary>Removes the flag's effect unless a later setting has replaced that of <paramref name="entryId"/>.</summary>
    public void Reset(T1 flag, int entryId)
    {
        // A flag without an entry gives null here, which is not true, so nothing happens.
        if (Find(flag)?.CheckClear(entryId) == true)
        {
            m_WorkDictionary.Remove(flag);
        }
    }

    public void Reset(T1 flag) => m_WorkDictionary.Remove(flag);

    public bool Contains(T1 flag) => m_WorkDictionary.ContainsKey(flag);

    /// <summary>
    /// 0 can also be a value that was set; Contains tells the two apart.
    /// </summary>
    public int GetValue(T1 flag) => Find(flag)?.value ?? 0;

    /// <summary>
    /// The stored number is an offset from 1: 0.2 gives the factor 1.2, -0.3 gives 0.7, and a
    /// missing entry gives 1.
    /// </summary>
    public float GetCoefficient(T1 flag) => 1f + (Find(flag)?.coefficient ?? 0f);

    public int GetIconId(T1 flag) => Find(flag)?.iconId ?? 0;

    public int GetAppliedTime(T1 flag) => Find(flag)?.appliedTime ?? 0;

    public int GetExpireTime(T1 flag) => Find(flag)?.expireTime ?? 0;

    public string GetName(T1 flag) => Find(flag)?.name ?? string.Empty;

    public string GetDescription(T1 flag) => Find(flag)?.description ?? string.Empty;

    public void Clear() => m_WorkDictionary.Clear();

    /// <summary>Removes the effects that weaken.</summary>
    public void ClearDemerit()
    {
        // Modern .NET lets Remove run during the enumeration of a dictionary; adding an entry here
        // would make the loop throw.
        foreach ((T1 flag, Work work) in m_WorkDictionary)
        {
            // One negative number is enough: a value of 10 with a coefficient of -0.1 is removed
            // too.
            if (work.value < 0 || work.coefficient < 0f)
            {
                m_WorkDictionary.Remove(flag);
            }
        }
    }

    private Work? Find(T1 flag) => m_WorkDictionary.GetValueOrDefault(flag);

    private sealed class Work
    {
        public int value;
        public float coefficient;
        public int iconId;
        public int appliedTime;
        public int expireTime;
        public string name = string.Empty;
        public string description = string.Empty;
        private int m_EntryId;

        public void Set(int entryId, int value, float coefficient, int iconId, int appliedTime, int expireTime, string name, string description)
        {
            m_EntryId = entryId;
            this.value = value;
            this.coefficient = coefficient;
            this.iconId = iconId;
            this.appliedTime = appliedTime;
            this.expireTime = expireTime;
            this.name = name;
            this.description = description;
        }

        public bool CheckClear(int entryId) => entryId == m_EntryId;
    }
}

/// <summary>The overrides of an actor's parameters.</summary>
public sealed class ParameterOverride : EfficacyOverride<ParameterFlag, ParameterFlagEqualityComparer>;
