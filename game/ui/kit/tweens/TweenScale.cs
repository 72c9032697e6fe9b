using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Swells or shrinks an object.</summary>
public sealed class TweenScale : TweenAnimation
{
    [Authored] private Transform? m_Target;
    [Authored] private Vector3 m_Start;
    [Authored] private Vector3 m_End = Vector3.One;

    public override GameObject? target { get => transform.GameObject; set => m_Target = value?.Transform; }

    public Vector3 scale { get => transform.LocalScale; set => transform.LocalScale = value; }

    private Transform transform => m_Target ??= Transform;

    public override void RecordStart() => m_Start = scale;

    public override void RecordEnd() => m_End = scale;

    public override void ReflectStart() => scale = m_Start;

    public override void ReflectEnd() => scale = m_End;

    protected override void OnUpdate(float rate) => scale = Vector3.Lerp(m_Start, m_End, Clamp(rate));
}
