using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Fades the finished pictures of graphics, on top of their own colours.</summary>
public sealed class TweenCanvasAlpha : GraphicsTween
{
    [Authored] private float m_Start = 1;
    [Authored] private float m_End;
    [Authored] private bool m_IsIncludeChildren = true;

    protected override bool includesChildren => m_IsIncludeChildren;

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

    protected override void OnUpdate(float rate) => Apply(float.Lerp(m_Start, m_End, Clamp(rate)));

    private void Apply(float alpha)
    {
        foreach (Graphic graphic in graphics)
        {
            graphic.RendererColor = graphic.RendererColor.WithAlpha(alpha);
        }
    }
}
