using App.Field.Effects;
using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>What lies before the view of a fight: its own camera, which effects there face, and the stroke of the finger.</summary>
public sealed class ScreenEffect : Component
{
    [Authored] private Camera m_Camera = null!;
    [Authored] private PointLineRenderer m_PointLineRenderer = null!;

    public PointLineRenderer pointLineRenderer => m_PointLineRenderer;

    protected override void OnEnable() => EffectManager.AddCameraIfInstanceExists(m_Camera);

    protected override void OnDisable() => EffectManager.RemoveCameraIfInstanceExists(m_Camera);
}
