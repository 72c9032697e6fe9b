/*
 * Supplies the box without rounding that SolidCollider places and tests; a new size only queues it
 * for the next look.
 */
using System.Numerics;

namespace Engine;

/// <summary>A box that is turned with its object.</summary>
public sealed class BoxCollider : SolidCollider
{
    [Authored] private Vector3 m_Size = Vector3.One;

    public Vector3 Size
    {
        get => m_Size;
        set
        {
            m_Size = value;
            OnMoved();
        }
    }

    /// <summary>
    /// Size 2 at scale 3 reaches 3 from the middle.
    /// </summary>
    private protected override RoundBox FindBody(Vector3 center, Quaternion rotation, Vector3 scale) => new(center, rotation, m_Size * scale / 2, 0);
}
