/*
 * Supplies the ball that SolidCollider places and tests, as an inner box without a size and a
 * radius about it.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>A ball, also where its object is scaled unevenly.</summary>
public sealed class SphereCollider : SolidCollider
{
    [Authored] private float m_Radius = 0.5f;

    public float Radius
    {
        get => m_Radius;
        set
        {
            m_Radius = value;
            OnMoved();
        }
    }

    /// <summary>
    /// The largest scale counts: radius 0.5 at scale (1, 2, 3) gives 1.5.
    /// </summary>
    private protected override RoundBox FindBody(Vector3 center, Quaternion rotation, Vector3 scale) =>
        new(center, rotation, Vector3.Zero, m_Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)));
}
