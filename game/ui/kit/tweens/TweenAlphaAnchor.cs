using System.Numerics;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>Slides a canvas group by its anchors while it fades.</summary>
public sealed class TweenAlphaAnchor : TweenAnimation
{
    [Authored] private CanvasGroup? m_Target;
    [Authored] private float m_StartAlphaRatio = 1;
    [Authored] private float m_EndAlphaRatio;
    [Authored] private Vector2 m_StartAnchorMax;
    [Authored] private Vector2 m_EndAnchorMax;
    [Authored] private Vector2 m_StartAnchorMin;
    [Authored] private Vector2 m_EndAnchorMin;

    private float m_CurrentRatio;

    public override GameObject? target
    {
        get => canvasGroup.GameObject;
        set
        {
            m_Target = value is null ? null : GetOrAdd(value);
            OnUpdate(m_CurrentRatio);
        }
    }

    private CanvasGroup canvasGroup => m_Target ??= GetOrAdd(GameObject);

    private RectTransform rect => (RectTransform)canvasGroup.Transform;

    public override void RecordStart() =>
        (m_StartAlphaRatio, m_StartAnchorMax, m_StartAnchorMin) = (canvasGroup.Alpha, rect.AnchorMax, rect.AnchorMin);

    public override void RecordEnd() =>
        (m_EndAlphaRatio, m_EndAnchorMax, m_EndAnchorMin) = (canvasGroup.Alpha, rect.AnchorMax, rect.AnchorMin);

    public override void ReflectStart() => Apply(0);

    public override void ReflectEnd() => Apply(1);

    protected override void OnInitialize() => m_CurrentRatio = 0;

    protected override void OnUpdate(float rate)
    {
        m_CurrentRatio = rate;
        Apply(Clamp(rate));
    }

    private void Apply(float ratio)
    {
        rect.AnchorMax = Vector2.Lerp(m_StartAnchorMax, m_EndAnchorMax, ratio);
        rect.AnchorMin = Vector2.Lerp(m_StartAnchorMin, m_EndAnchorMin, ratio);
        canvasGroup.Alpha = float.Lerp(m_StartAlphaRatio, m_EndAlphaRatio, ratio);
    }

    private static CanvasGroup GetOrAdd(GameObject target) => target.GetComponent<CanvasGroup>() ?? target.AddComponent<CanvasGroup>();
}
