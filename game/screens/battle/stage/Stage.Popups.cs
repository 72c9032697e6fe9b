/*
 * Shows numbers over monster and player in two ways: the Add methods pass one on at once, the
 * queue holds them until ShowPopupLabels lets one go. Values of zero or less are dropped before
 * either way. ShowPopupLabels takes Time.Delta off the wait at each call, so the spacing holds if
 * it is called once a frame.
 */
using System.Collections.Generic;
using System.Numerics;
using App.Sequence.Battle.Effects;
using Engine;

namespace App.Sequence.Battle;

// The numbers that spring up. Of what happens to the player at once, one follows the other.
public sealed partial class Stage
{
    /// <summary>Seconds from one queued number to the next.</summary>
    [Authored] private float m_PopupLabelDelayTime;

    private readonly Queue<PopupLabel> m_PopupLabelQueue = new(4);
    private float m_RemainPopupLabelDelay;

    /// <summary>Over the monster.</summary>
    private void AddPopupLabel3D(PopupLabelManager.Kind kind, int value, bool up)
    {
        if (value > 0 && GetVirtualNodeTransform(VirtualNodeNameOfMiddle) is { } middle)
        {
            m_PopupLabelManager?.Add(kind, value, middle.Position, true, up);
        }
    }

    /// <summary>Over the player's own numbers.</summary>
    private void AddPopupLabel2D(PopupLabelManager.Kind kind, int value, bool up)
    {
        if (value > 0)
        {
            m_PopupLabelManager?.Add(kind, value, m_View.transformPopupRoot.Position, false, up);
        }
    }

    private void EnqueuePopupLabel2D(PopupLabelManager.Kind kind, int value, bool up)
    {
        if (value > 0)
        {
            m_PopupLabelQueue.Enqueue(new PopupLabel(kind, value, m_View.transformPopupRoot.Position, up));
        }
    }

    private void ShowPopupLabels()
    {
        // Falls on below zero while the queue is empty, so the first number after a lull shows
        // without waiting. With a delay of 0.3, three queued together show at about 0, 0.3 and 0.6
        // seconds.
        m_RemainPopupLabelDelay -= Time.Delta;
        if (m_RemainPopupLabelDelay <= 0 && m_PopupLabelQueue.TryDequeue(out PopupLabel label))
        {
            m_RemainPopupLabelDelay = m_PopupLabelDelayTime;
            m_PopupLabelManager?.Add(label.kind, label.value, label.position, false, label.up);
        }
    }

    private readonly record struct PopupLabel(PopupLabelManager.Kind kind, int value, Vector3 position, bool up);
}
