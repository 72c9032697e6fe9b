/*
 * Steps an index round a fixed number of positions, one a press, and activates the object at that
 * index. Setters and presses share Set, which wraps the value and stops when nothing changes.
 */
using System;
using Engine;

namespace App.UI;

/// <summary>Goes round several positions, one a click, and shows the object of the present one.</summary>
public sealed class SwitchRotation : Pressable
{
    [Authored] private Event<int> m_OnValueChanged = new();
    [Authored] private int m_MaxRotationIndex = 2;
    [Authored] private int m_RotationIndex;
    [Authored] private GameObject?[] m_ShowObjects = [];

    public Event<int> onValueChanged => m_OnValueChanged;

    public int rotationIndex { get => m_RotationIndex; set => Set(value, true); }

    public void Set(int value) => Set(value, true);

    public void Set(int value, bool sendCallback)
    {
        // The maximum is a count, not the last index: with 3, a press at 2 gives 3 % 3 = 0. Zero
        // is caught first because the remainder would divide by it.
        int index = m_MaxRotationIndex == 0 ? 0 : Math.Abs(value) % m_MaxRotationIndex;
        if (index == m_RotationIndex)
        {
            return;
        }

        m_RotationIndex = index;
        ObjectSwitcher.ShowOnly(m_ShowObjects, index);
        if (sendCallback)
        {
            m_OnValueChanged.Invoke(index);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // Shows the authored index without raising the event, since Set would return early for it.
        ObjectSwitcher.ShowOnly(m_ShowObjects, m_RotationIndex);
    }

    protected override void OnPress() => Set(m_RotationIndex + 1, true);
}
