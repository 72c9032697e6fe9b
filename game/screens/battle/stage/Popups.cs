using System;
using System.Collections.Generic;
using System.Numerics;
using App.Sequence.Battle.Effects;
using Engine;

namespace App.Sequence.Battle;

/// <summary>The numbers that spring up over the monster and over the player's own. Of what happens to the player at once, one follows the other.</summary>
internal sealed class Popups(PopupLabelManager? manager, Func<Vector3> getPlayerPlace)
{
    private readonly Queue<PopupLabel> m_Queue = new(4);
    private float m_RemainDelay;

    /// <param name="kind">How it looks.</param>
    /// <param name="value">Nothing shows for none.</param>
    /// <param name="up">It rises.</param>
    /// <param name="middle">Of the monster; none before it is there.</param>
    public void AddOverMonster(PopupLabelManager.Kind kind, int value, bool up, Transform? middle)
    {
        if (value > 0 && middle is not null)
        {
            manager?.Add(kind, value, middle.Position, true, up);
        }
    }

    public void AddOverPlayer(PopupLabelManager.Kind kind, int value, bool up)
    {
        if (value > 0)
        {
            manager?.Add(kind, value, getPlayerPlace(), false, up);
        }
    }

    public void EnqueueOverPlayer(PopupLabelManager.Kind kind, int value, bool up)
    {
        if (value > 0)
        {
            m_Queue.Enqueue(new PopupLabel(kind, value, getPlayerPlace(), up));
        }
    }

    /// <param name="delay">Seconds from one queued number to the next.</param>
    public void Update(float delay)
    {
        m_RemainDelay -= Time.Delta;
        if (m_RemainDelay <= 0 && m_Queue.TryDequeue(out PopupLabel label))
        {
            m_RemainDelay = delay;
            manager?.Add(label.kind, label.value, label.position, false, label.up);
        }
    }

    private readonly record struct PopupLabel(PopupLabelManager.Kind kind, int value, Vector3 position, bool up);
}
