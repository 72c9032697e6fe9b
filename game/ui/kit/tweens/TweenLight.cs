using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves the colour of a light.</summary>
public sealed class TweenLight : TweenAnimation
{
    [Authored] private Light? m_Target;
    [Authored] private Color m_Start = Color.White;
    [Authored] private Color m_End = Color.White.WithAlpha(0);

    public override GameObject? target { get => targetLight?.GameObject; set => m_Target = value?.GetComponent<Light>(); }

    public Light? targetLight { get => m_Target ??= GetComponent<Light>(); set => m_Target = value; }

    protected override void OnUpdate(float rate)
    {
        if (targetLight is { } light)
        {
            light.Color = Color.Lerp(m_Start, m_End, rate);
        }
    }
}
