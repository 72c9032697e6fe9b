using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>All colliders that are switched on, as flat arrays: looking through thousands of upright boxes takes microseconds, and only what moves costs more.</summary>
public sealed class ColliderSystem
{
    private readonly List<Collider> m_Moved = [];
    private readonly List<RayCaster> m_Casters = [];
    private readonly List<Body> m_Sent = [];
    private readonly Triggers m_Triggers;
    private Collider[] m_Colliders = [];
    private Vector3[] m_Mins = [];
    private Vector3[] m_Maxes = [];
    private int[] m_LayerBits = [];
    private int m_Count;

    internal ColliderSystem()
    {
        m_Triggers = new Triggers(this);
    }

    /// <summary>The first collider that a ray enters, or none. One that it starts in doesn't count.</summary>
    /// <param name="origin">Where it starts.</param>
    /// <param name="direction">Of any length.</param>
    /// <param name="layers">One bit a layer.</param>
    public RayHit? Cast(Vector3 origin, Vector3 direction, int layers = -1)
    {
        TakeChanges();
        direction = Vector3.Normalize(direction);
        Vector3 pace = Vector3.One / direction;
        Collider? found = null;
        float nearest = float.MaxValue;
        for (int i = Next(0, layers); i < m_Count; i = Next(i + 1, layers))
        {
            (float enter, float leave) = RoundBox.Cross(origin, pace, m_Mins[i], m_Maxes[i]);
            if (leave >= 0 && enter <= leave && enter < nearest && !m_Colliders[i].IsDestroyed
                && m_Colliders[i].Hit(origin, direction) is var distance && distance < nearest)
            {
                nearest = distance;
                found = m_Colliders[i];
            }
        }

        return found is null ? null : new RayHit(found, origin + (direction * nearest), nearest);
    }

    /// <summary>Adds all that a turned box meets to a list that the caller keeps.</summary>
    /// <param name="center">Its middle.</param>
    /// <param name="size">From side to side.</param>
    /// <param name="rotation">How it is turned.</param>
    /// <param name="layers">One bit a layer.</param>
    /// <param name="into">Takes what is found.</param>
    public void FindInBox(Vector3 center, Vector3 size, Quaternion rotation, int layers, List<Collider> into)
    {
        TakeChanges();
        Find(new RoundBox(center, rotation, size / 2, 0), layers, into);
    }

    internal void Add(Collider collider)
    {
        if (m_Count == m_Colliders.Length)
        {
            int length = Math.Max(64, m_Count * 2);
            Array.Resize(ref m_Colliders, length);
            Array.Resize(ref m_Mins, length);
            Array.Resize(ref m_Maxes, length);
            Array.Resize(ref m_LayerBits, length);
        }

        collider.Slot = m_Count;
        m_Colliders[m_Count++] = collider;
        SetLayer(collider);
    }

    /// <summary>The last one takes its place, so that there are no gaps.</summary>
    internal void Remove(Collider collider)
    {
        int slot = collider.Slot;
        int last = --m_Count;
        (m_Colliders[slot], m_Mins[slot], m_Maxes[slot], m_LayerBits[slot]) = (m_Colliders[last], m_Mins[last], m_Maxes[last], m_LayerBits[last]);
        m_Colliders[slot].Slot = slot;
        m_Colliders[last] = null!;
        collider.Slot = -1;
        Forget(collider);
    }

    internal void SetLayer(Collider collider) => m_LayerBits[collider.Slot] = 1 << collider.GameObject.Layer;

    internal void QueueMoved(Collider collider)
    {
        if (collider.QueuePlace < 0)
        {
            collider.QueuePlace = m_Moved.Count;
            m_Moved.Add(collider);
        }
    }

    internal void Add(RayCaster caster) => m_Casters.Add(caster);

    internal void Remove(RayCaster caster) => m_Casters.Remove(caster);

    internal void Add(TriggerReceiver receiver) => m_Triggers.Add(receiver);

    internal void Remove(TriggerReceiver receiver) => m_Triggers.Remove(receiver);

    /// <summary>A body moves when all have taken their fixed step.</summary>
    internal void Send(Body body) => m_Sent.Add(body);

    /// <summary>What a touch meets where no interface is, and the camera that sees it: the foremost camera that lets touches through comes first.</summary>
    internal (GameObject? Target, Camera? Camera) FindTouched(Vector2 screenPoint)
    {
        GameObject? target = null;
        Camera? foremost = null;
        foreach (RayCaster caster in m_Casters)
        {
            if (caster.Camera is { IsRunning: true } camera && (foremost is null || camera.Order >= foremost.Order) && caster.Cast(camera, screenPoint) is { } hit)
            {
                (target, foremost) = (hit.Collider.GameObject, camera);
            }
        }

        return (target, foremost);
    }

    /// <summary>The end of the fixed step: bodies go where they were sent, then triggers are told whom they meet.</summary>
    internal void Run()
    {
        foreach (Body body in m_Sent)
        {
            body.Arrive();
        }

        m_Sent.Clear();
        m_Triggers.Run();
    }

    /// <summary>All that meet a collider and share its layer, itself included.</summary>
    internal void FindMeeting(SolidCollider collider, List<Collider> into) => Find(collider.Body, 1 << collider.GameObject.Layer, into);

    internal void TakeChanges()
    {
        foreach (Collider collider in m_Moved)
        {
            collider.QueuePlace = -1;
            (m_Mins[collider.Slot], m_Maxes[collider.Slot]) = collider.Place();
        }

        m_Moved.Clear();
    }

    /// <summary>Nobody may ask for a long time: what has gone must not wait for it.</summary>
    private void Forget(Collider collider)
    {
        if (collider.QueuePlace >= 0)
        {
            Collider last = m_Moved[^1];
            m_Moved[collider.QueuePlace] = last;
            last.QueuePlace = collider.QueuePlace;
            m_Moved.RemoveAt(m_Moved.Count - 1);
            collider.QueuePlace = -1;
        }
    }

    /// <summary>The first from there on that is on one of the layers.</summary>
    private int Next(int from, int layers)
    {
        if (BitOperations.IsPow2(layers))
        {
            // A search for a single number looks at many at once.
            int found = m_LayerBits.AsSpan(from, m_Count - from).IndexOf(layers);
            return found < 0 ? m_Count : from + found;
        }

        while (from < m_Count && (m_LayerBits[from] & layers) == 0)
        {
            from++;
        }

        return from;
    }

    private void Find(in RoundBox body, int layers, List<Collider> into)
    {
        (Vector3 min, Vector3 max) = body.Bounds;
        for (int i = Next(0, layers); i < m_Count; i = Next(i + 1, layers))
        {
            if (Vector3.Min(max, m_Maxes[i]) is var low && Vector3.Max(min, m_Mins[i]) is var high
                && low.X >= high.X && low.Y >= high.Y && low.Z >= high.Z && !m_Colliders[i].IsDestroyed && m_Colliders[i].Meets(body))
            {
                into.Add(m_Colliders[i]);
            }
        }
    }
}
