/*
 * Activates one object of its list by a clamped index, starting with the authored one, and raises
 * no event.
 */
using System;
using System.Collections.Generic;
using App.UI;
using Engine;

namespace App.General;

/// <summary>Shows one object of a named group.</summary>
public sealed class ToggleGroupGameObject : Component
{
    [Authored] private List<GameObject?> m_TargetList = [];
    [Authored] private int m_Index;
    [Authored] private string m_GroupName = "";

    public int index { get => m_Index; set => SetIndex(value); }

    public string groupName => m_GroupName;

    public void SetIndex(int value)
    {
        // An empty list gives index 0, which ShowOnly then finds outside the list and leaves
        // alone.
        m_Index = Math.Clamp(value, 0, Math.Max(m_TargetList.Count - 1, 0));
        ObjectSwitcher.ShowOnly(m_TargetList, m_Index);
    }

    protected override void OnCreate() => SetIndex(m_Index);
}
