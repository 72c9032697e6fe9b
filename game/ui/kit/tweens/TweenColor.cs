using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves the colour of graphics.</summary>
public sealed class TweenColor : GraphicsTween
{
    [Authored] private Color m_Start = Color.White;
    [Authored] private Color m_End = Color.White.WithAlpha(0);
    [Authored] private bool m_IgnoreAlpha;
    [Authored] private bool m_IncludeChildren = true;

    protected override bool includesChildren => m_IncludeChildren;

    public void SetUp(Color startColor, Color endColor)
    {
        m_Start = startColor;
        m_End = endColor;
    }

    public void SetStartColor(Color color) => m_Start = color;

    public void SetEndColor(Color color) => m_End = color;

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

    protected override void OnUpdate(float rate) => Apply(Color.Lerp(m_Start, m_End, rate));

    private void Apply(Color color)
    {
        foreach (Graphic graphic in graphics)
        {
            graphic.Color = m_IgnoreAlpha ? color.WithAlpha(graphic.Color.A) : color;
        }
    }
}
