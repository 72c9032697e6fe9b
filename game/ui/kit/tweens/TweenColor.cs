using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves the colour of graphics.</summary>
public sealed class TweenColor : TweenAnimation
{
    [Authored] private GameObject? m_Target;
    [Authored] private Color m_Start = Color.White;
    [Authored] private Color m_End = Color.White.WithAlpha(0);
    [Authored] private bool m_IgnoreAlpha;
    [Authored] private bool m_IncludeChildren = true;

    private IReadOnlyList<Graphic>? m_Graphics;

    public override GameObject? target
    {
        get => m_Target ??= GameObject;
        set
        {
            m_Target = value;
            SetAllColor();
        }
    }

    public void SetUp(Color startColor, Color endColor)
    {
        m_Start = startColor;
        m_End = endColor;
    }

    public void SetStartColor(Color color) => m_Start = color;

    public void SetEndColor(Color color) => m_End = color;

    /// <summary>Looks anew for the graphics to colour.</summary>
    public void SetAllColor() => m_Graphics = CollectGraphics(target, m_IncludeChildren);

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
        if (m_Graphics is null)
        {
            SetAllColor();
        }
    }

    protected override void OnUpdate(float rate) => Apply(Color.Lerp(m_Start, m_End, rate));

    private void Apply(Color color)
    {
        foreach (Graphic graphic in m_Graphics ?? [])
        {
            graphic.Color = m_IgnoreAlpha ? color.WithAlpha(graphic.Color.A) : color;
        }
    }
}
