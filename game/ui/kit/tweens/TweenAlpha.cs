using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Fades graphics, each from the alpha it had, or all to the same.</summary>
public sealed class TweenAlpha : TweenAnimation
{
    private readonly List<GraphicsAlpha> m_ObjectColors = [];

    [Authored] private GameObject? m_Target;
    [Authored] private float m_Start = 1;
    [Authored] private float m_End;
    [Authored] private bool m_Absolute;
    [Authored] private bool m_IncludeChildren = true;

    public override GameObject? target
    {
        get => m_Target ??= GameObject;
        set
        {
            m_Target = value;
            Collect();
        }
    }

    public float start { set => m_Start = value; }

    public float end { set => m_End = value; }

    public override void ReflectStart() => Reflect(m_Start);

    public override void ReflectEnd() => Reflect(m_End);

    protected override void OnInitialize()
    {
        if (m_ObjectColors.Count == 0)
        {
            Collect();
        }
    }

    protected override void OnUpdate(float rate) => Apply(float.Lerp(m_Start, m_End, Clamp(rate)));

    private void Reflect(float alpha)
    {
        OnInitialize();
        Apply(alpha);
    }

    private void Apply(float alpha)
    {
        foreach (GraphicsAlpha color in m_ObjectColors)
        {
            if (!color.Graphic.IsNull())
            {
                color.Graphic.Color = color.Graphic.Color.WithAlpha(m_Absolute ? alpha : color.Alpha * alpha);
            }
        }
    }

    private void Collect()
    {
        m_ObjectColors.Clear();
        foreach (Graphic graphic in CollectGraphics(target, m_IncludeChildren))
        {
            m_ObjectColors.Add(new GraphicsAlpha(graphic, graphic.Color.A));
        }
    }

    private readonly record struct GraphicsAlpha(Graphic Graphic, float Alpha);
}
