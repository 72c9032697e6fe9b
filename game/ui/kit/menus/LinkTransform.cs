/*
 * Copies the target's position in each late update, and leaves rotation and scale alone.
 */
using Engine;

namespace App.UI;

/// <summary>Keeps its object where another one is.</summary>
public sealed class LinkTransform : Component
{
    [Authored] private RectTransform? m_TargetTransform;
    [Authored] private bool m_UseLocalPosition;

    public RectTransform? target { set => m_TargetTransform = value; }

    protected override void OnLateUpdate()
    {
        if (m_TargetTransform.IsNull())
        {
            return;
        }

        // Local positions are copied as bare numbers, so under differently placed parents the two
        // objects do not coincide.
        if (m_UseLocalPosition)
        {
            Transform.LocalPosition = m_TargetTransform.LocalPosition;
        }
        else
        {
            Transform.Position = m_TargetTransform.Position;
        }
    }
}
