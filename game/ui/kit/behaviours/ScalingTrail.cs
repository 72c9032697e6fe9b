using Engine;

namespace App.UI;

/// <summary>Keeps a trail as wide as the scale of what it follows.</summary>
public sealed class ScalingTrail : Component
{
    [Authored] private TrailRenderer? m_TrailRenderer;
    [Authored] private Transform? m_Target;

    private float m_TrailWidthMultiplier;

    protected override void OnCreate()
    {
        m_TrailWidthMultiplier = m_TrailRenderer?.Width ?? 0;
        m_Target ??= Transform;
    }

    protected override void OnUpdate()
    {
        if (!m_TrailRenderer.IsNull() && !m_Target.IsNull())
        {
            m_TrailRenderer.Width = m_TrailWidthMultiplier * m_Target.LocalScale.X;
        }
    }
}
