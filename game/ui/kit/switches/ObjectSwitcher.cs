/*
 * Keeps one of several objects active, by an index held within the list. Every change goes through
 * SetIndex, which stores the index, switches the objects and then tells the listeners. ShowOnly is
 * shared with other switchers.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace App.UI;

/// <summary>Shows one of several objects and steps through them.</summary>
public sealed class ObjectSwitcher : Component
{
    [Authored] private bool m_Loop = true;
    [Authored] private int m_Index;
    [Authored] private GameObject?[] m_Objects = [];
    [Authored] private Event<int> m_OnValueChanged = new();

    public Event<int> onValueChanged => m_OnValueChanged;

    public int index { get => m_Index; set => SetIndex(value, true); }

    public void SetIndex(int index, bool callback)
    {
        // The inner Max keeps the upper bound at 0 for an empty list, where Clamp would otherwise
        // throw.
        int next = Math.Clamp(index, 0, Math.Max(m_Objects.Length - 1, 0));
        bool isChanged = next != m_Index;
        m_Index = next;
        // Runs even when the index is unchanged, which is how OnCreate applies the authored one.
        ShowOnly(m_Objects, next);
        if (isChanged && callback)
        {
            m_OnValueChanged.Invoke(next);
        }
    }

    public void Next() => Step(1);

    public void Prev() => Step(-1);

    /// <summary>Switches the others off before the one on; gaps in the list are passed over.</summary>
    internal static void ShowOnly(IReadOnlyList<GameObject?> objects, int index)
    {
        for (int i = 0; i < objects.Count; i++)
        {
            if (i != index)
            {
                objects[i]?.SetActive(false);
            }
        }

        if (index >= 0 && index < objects.Count)
        {
            objects[index]?.SetActive(true);
        }
    }

    protected override void OnCreate() => SetIndex(m_Index, false);

    private void Step(int by)
    {
        int count = m_Objects.Length;
        if (count > 0)
        {
            // Adding count keeps the remainder from going negative: from 0 back by one among 3
            // gives (0 - 1 + 3) % 3 = 2. Without looping, SetIndex clamps at the ends.
            SetIndex(m_Loop ? (m_Index + by + count) % count : m_Index + by, true);
        }
    }
}
