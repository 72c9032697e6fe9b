using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Fades the finished pictures of graphics, on top of their own colours.</summary>
public sealed class TweenCanvasAlpha : TweenAnimation
{
    [Authored] private GameObject? m_Target;
    [Authored] private float m_Start = 1;
    [Authored] private float m_End;
    [Authored] private bool m_IsIncludeChildren = true;

    private IReadOnlyList<Graphic> m_CanvasRenderers = [];

    public override GameObject? target
    {
        get => m_Target ??= GameObject;
        set
        {
            m_Target = value;
            SetAllColor();
        }
    }

    /// <summary>Looks anew for the graphics to fade.</summary>
    public void SetAllColor() => m_CanvasRenderers = CollectGraphics(target, m_IsIncludeChildren);

    public override void ReflectStart()
    {
        SetAllColor();
        Apply(m_Start);
    }

    public override void ReflectEnd()
    {
        SetAllColor();
        Apply(m_End);
    }

    protected override void OnInitialize()
    {
        if (m_CanvasRenderers.Count == 0)
        {
            SetAllColor();
        }
    }

    protected override void OnUpdate(float rate) => Apply(float.Lerp(m_Start, m_End, Clamp(rate)));

    private void Apply(float alpha)
    {
        foreach (Graphic graphic in m_CanvasRenderers)
        {
            graphic.RendererColor = graphic.RendererColor.WithAlpha(alpha);
        }
    }
}
