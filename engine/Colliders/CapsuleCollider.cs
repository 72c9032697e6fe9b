/*
 * Supplies the capsule that SolidCollider places and tests, as an upright inner line with a radius
 * about it.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>An upright roll with round ends.</summary>
public sealed class CapsuleCollider : SolidCollider
{
    [Authored] private float m_Radius = 0.5f;
    [Authored] private float m_Height = 1;

    public float Radius
    {
        get => m_Radius;
        set
        {
            m_Radius = value;
            OnMoved();
        }
    }

    /// <summary>From end to end; at least twice the radius counts.</summary>
    public float Height
    {
        get => m_Height;
        set
        {
            m_Height = value;
            OnMoved();
        }
    }

    private protected override RoundBox FindBody(Vector3 center, Quaternion rotation, Vector3 scale)
    {
        float radius = m_Radius * MathF.Max(scale.X, scale.Z);
        // The round ends are part of the height: height 4 and radius 0.5 leave 1.5 each way, and
        // height 1 leaves 0, a ball.
        return new RoundBox(center, rotation, new Vector3(0, MathF.Max((m_Height * scale.Y / 2) - radius, 0), 0), radius);
    }
}
