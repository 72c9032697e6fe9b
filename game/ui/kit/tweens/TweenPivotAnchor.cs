using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves the anchors and the pivot of a rectangle.</summary>
public sealed class TweenPivotAnchor : TweenAnimation
{
    [Authored] private RectTransform? m_Target;
    [Authored] private Vector2 m_StartAnchorMax;
    [Authored] private Vector2 m_EndAnchorMax;
    [Authored] private Vector2 m_StartAnchorMin;
    [Authored] private Vector2 m_EndAnchorMin;
    [Authored] private Vector2 m_StartPivot = new(-1, 0);
    [Authored] private Vector2 m_EndPivot = new(1, 0);

    public override GameObject? target { get => rect.GameObject; set => m_Target = value?.Transform as RectTransform; }

    public Vector2 anchorMax { get => rect.AnchorMax; set => rect.AnchorMax = value; }

    public Vector2 anchorMin { get => rect.AnchorMin; set => rect.AnchorMin = value; }

    public Vector2 pivot { get => rect.Pivot; set => rect.Pivot = value; }

    public Vector3 position { get => rect.LocalPosition; set => rect.LocalPosition = value; }

    private RectTransform rect => m_Target ??= (RectTransform)Transform;

    public override void RecordStart() => (m_StartAnchorMax, m_StartAnchorMin, m_StartPivot) = (anchorMax, anchorMin, pivot);

    public override void RecordEnd() => (m_EndAnchorMax, m_EndAnchorMin, m_EndPivot) = (anchorMax, anchorMin, pivot);

    public override void ReflectStart() => Apply(0);

    public override void ReflectEnd() => Apply(1);

    protected override void OnUpdate(float rate) => Apply(Clamp(rate));

    private void Apply(float rate)
    {
        anchorMax = Vector2.Lerp(m_StartAnchorMax, m_EndAnchorMax, rate);
        anchorMin = Vector2.Lerp(m_StartAnchorMin, m_EndAnchorMin, rate);
        pivot = Vector2.Lerp(m_StartPivot, m_EndPivot, rate);
    }
}
