/*
 * Compares the pairs that meet in this fixed step with those of the step before. Run swaps the two
 * sets, fills the current one through Find, then sends exits for pairs that are gone, and after
 * them enters and stays. The calls go over these sets and not over the receivers, so a receiver
 * may be added or removed while one is told.
 */
using System.Collections.Generic;

namespace Engine;

/// <summary>Finds who meets whom, and tells it to those that want to hear.</summary>
internal sealed class Triggers(ColliderSystem colliders)
{
    private readonly List<TriggerReceiver> m_Receivers = [];
    private readonly List<Collider> m_Found = [];
    private HashSet<(TriggerReceiver Receiver, Collider Other)> m_Meeting = [];
    private HashSet<(TriggerReceiver Receiver, Collider Other)> m_Before = [];

    public void Add(TriggerReceiver receiver) => m_Receivers.Add(receiver);

    public void Remove(TriggerReceiver receiver) => m_Receivers.Remove(receiver);

    public void Run()
    {
        (m_Meeting, m_Before) = (m_Before, m_Meeting);
        m_Meeting.Clear();
        if (m_Receivers.Count > 0)
        {
            // FindMeeting reads the bodies and boxes as last placed and doesn't bring them up to
            // date itself.
            colliders.TakeChanges();
            foreach (TriggerReceiver receiver in m_Receivers)
            {
                Find(receiver);
            }
        }

        // All were found before the first one hears: what it does counts from the next step.
        foreach ((TriggerReceiver receiver, Collider other) in m_Before)
        {
            if (receiver.IsRunning && !m_Meeting.Contains((receiver, other)))
            {
                receiver.Tell(TriggerChange.Exit, other);
            }
        }

        foreach ((TriggerReceiver receiver, Collider other) in m_Meeting)
        {
            if (receiver.IsRunning)
            {
                // A pair in both sets stays, one only in the new set enters.
                receiver.Tell(m_Before.Contains((receiver, other)) ? TriggerChange.Stay : TriggerChange.Enter, other);
            }
        }
    }

    private void Find(TriggerReceiver receiver)
    {
        m_Found.Clear();
        foreach (Component component in receiver.GameObject.ComponentList)
        {
            if (component is SolidCollider { IsRunning: true } own)
            {
                colliders.FindMeeting(own, m_Found);
            }
        }

        foreach (Collider other in m_Found)
        {
            if (other.GameObject != receiver.GameObject)
            {
                // As a set it keeps one pair even when two of the receiver's colliders meet the
                // same other.
                m_Meeting.Add((receiver, other));
            }
        }
    }
}
