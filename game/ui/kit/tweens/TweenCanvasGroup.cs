using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Fades a canvas group with all that is below it.</summary>
public sealed class TweenCanvasGroup : TweenAnimation
{
    [Authored] private CanvasGroup? m_Target;
    [Authored] private float m_Start = 1;
    [Authored] private float m_End;

    private float m_currentRate;

    public override GameObject? target
    {
        get => canvasGroup?.GameObject;
        set
        {
            m_Target = value?.GetComponent<CanvasGroup>();
            OnUpdate(m_currentRate);
        }
    }

    private CanvasGroup? canvasGroup => m_Target ??= GetComponent<CanvasGroup>();

    public override void RecordStart() => m_Start = canvasGroup?.Alpha ?? m_Start;

    public override void RecordEnd() => m_End = canvasGroup?.Alpha ?? m_End;

    public override void ReflectStart() => SetAlpha(m_Start);

    public override void ReflectEnd() => SetAlpha(m_End);

    protected override void OnInitialize() => m_currentRate = 0;

    protected override void OnUpdate(float rate)
    {
        m_currentRate = rate;
        SetAlpha(float.Lerp(m_Start, m_End, Clamp(rate)));
    }

    private void SetAlpha(float alpha)
    {
        if (canvasGroup is { } group)
        {
            group.Alpha = alpha;
        }
    }
}
