using System.Numerics;

namespace Engine;

/// <summary>Base of the colliders that are one simple body.</summary>
public abstract class SolidCollider : Collider
{
    [Authored] private Vector3 m_Center;

    private RoundBox m_Body;

    /// <summary>Of its middle, from its object.</summary>
    public Vector3 Center
    {
        get => m_Center;
        set
        {
            m_Center = value;
            OnMoved();
        }
    }

    /// <summary>Where it was when it was last looked at.</summary>
    internal ref readonly RoundBox Body => ref m_Body;

    internal sealed override (Vector3 Min, Vector3 Max) Place()
    {
        m_Body = FindBody(Transform.TransformPoint(m_Center), Transform.Rotation, Vector3.Abs(Transform.WorldScale));
        return m_Body.Bounds;
    }

    internal sealed override float Hit(Vector3 origin, Vector3 direction) => m_Body.Hit(origin, direction);

    internal sealed override bool Meets(in RoundBox body) => m_Body.Meets(body);

    private protected abstract RoundBox FindBody(Vector3 center, Quaternion rotation, Vector3 scale);
}
