using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>The fingers that are on the screen now, with what recognizers ask of them together.</summary>
public sealed class Touches
{
    /// <summary>Touches count as young for so many seconds.</summary>
    private const double YoungAge = 0.25;

    private readonly List<Finger> m_Fingers = [];
    private double m_LastStart;

    public int Count => m_Fingers.Count;

    public Vector2 AveragePosition
    {
        get
        {
            Vector2 sum = Vector2.Zero;
            foreach (Finger finger in m_Fingers)
            {
                sum += finger.Position;
            }

            return sum / Math.Max(Count, 1);
        }
    }

    /// <summary>How far the fingers are from where they touched.</summary>
    public float AverageDistanceFromStart
    {
        get
        {
            float sum = 0;
            foreach (Finger finger in m_Fingers)
            {
                sum += Vector2.Distance(finger.Position, finger.StartPosition);
            }

            return sum / Math.Max(Count, 1);
        }
    }

    /// <summary>Every finger has moved in this frame.</summary>
    public bool AreAllMoving => Count > 0 && m_Fingers.TrueForAll(static finger => finger.Delta != Vector2.Zero);

    /// <summary>The last finger came only just now.</summary>
    public bool AreYoung => Time.RealElapsed - m_LastStart < YoungAge;

    public Finger this[int index] => m_Fingers[index];

    /// <param name="tolerance">0 for exactly the same way, 1 for up to a right angle.</param>
    public bool MoveInSameDirection(float tolerance)
    {
        if (!AreAllMoving)
        {
            return false;
        }

        Vector2 first = Vector2.Normalize(m_Fingers[0].Delta);
        foreach (Finger finger in m_Fingers)
        {
            if (Vector2.Dot(first, Vector2.Normalize(finger.Delta)) < 1 - tolerance)
            {
                return false;
            }
        }

        return true;
    }

    internal void Update(IReadOnlyList<Finger> fingers)
    {
        m_Fingers.Clear();
        for (int i = 0; i < fingers.Count; i++)
        {
            if (fingers[i].Phase is FingerPhase.Started or FingerPhase.Updated)
            {
                m_Fingers.Add(fingers[i]);
                if (fingers[i].Phase == FingerPhase.Started)
                {
                    m_LastStart = Time.RealElapsed;
                }
            }
        }
    }
}
