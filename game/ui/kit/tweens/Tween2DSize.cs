using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves the size of a rectangle.</summary>
public sealed class Tween2DSize : TweenAnimation
{
    [Authored] private RectTransform? m_Target;
    [Authored] private Vector2 m_Start;
    [Authored] private Vector2 m_End;

    public override GameObject? target { get => rect.GameObject; set => m_Target = value?.Transform as RectTransform; }

    public Vector2 start { set => m_Start = value; }

    public Vector2 end { set => m_End = value; }

    private RectTransform rect => m_Target ??= (RectTransform)Transform;

    public override void RecordStart() => m_Start = rect.SizeDelta;

    public override void RecordEnd() => m_End = rect.SizeDelta;

    public override void ReflectStart() => rect.SizeDelta = m_Start;

    public override void ReflectEnd() => rect.SizeDelta = m_End;

    protected override void OnUpdate(float rate) => rect.SizeDelta = Vector2.Lerp(m_Start, m_End, Clamp(rate));
}
