using System.Numerics;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Stays at a part of a body and turns to whoever looks, so that effects on it do. Effects take their place after it.</summary>
[ExecutionOrder(-2)]
public sealed class VirtualNodeTransform : Component
{
    private Transform? m_LookAt;
    private Transform? m_Target;
    private Vector3 m_Offset;
    private bool m_IsGrounded;

    /// <summary>It only turns about the upright axis.</summary>
    public Transform? lookAt { set => m_LookAt = value; }

    public Transform? target { set => m_Target = value; }

    public Vector3 offset { set => m_Offset = value; }

    /// <summary>It stays on the ground below its target.</summary>
    public bool isGrounded { set => m_IsGrounded = value; }

    protected override void OnLateUpdate()
    {
        if (!m_Target.IsNull())
        {
            Transform.Position = m_Target.Position;
            Transform.LocalPosition += m_Offset;
            if (m_IsGrounded)
            {
                Transform.Position = Transform.Position with { Y = 0 };
            }
        }

        if (!m_LookAt.IsNull() && (m_LookAt.Position - Transform.Position) with { Y = 0 } is var way && way != Vector3.Zero)
        {
            Transform.Rotation = Rotations.Look(way, Vector3.UnitY);
        }
    }

    protected override void OnDestroy() => (m_LookAt, m_Target) = (null, null);
}
