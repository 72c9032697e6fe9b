using System.Numerics;
using Engine;
using Fwk.Math;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Turns an object between two rotations in degrees.</summary>
public sealed class TweenRotation : TweenAnimation
{
    [Authored] private Transform? m_Target;
    [Authored] private Vector3 m_Start;
    [Authored] private Vector3 m_End = new(0, 0, 180);
    [Authored] private bool m_Slerp;

    public override GameObject? target { get => transform.GameObject; set => m_Target = value?.Transform; }

    public Quaternion rotation { get => transform.LocalRotation; set => transform.LocalRotation = value; }

    private Transform transform => m_Target ??= Transform;

    protected override void OnUpdate(float rate)
    {
        if (m_Slerp)
        {
            rotation = Interpolate.Slerp(m_Start, m_End, rate);
        }
        else
        {
            // Below 0 the curve swings out to the other side.
            rotation = Interpolate.Lerp(m_Start, rate < 0 ? -m_End : m_End, System.Math.Abs(rate));
        }
    }
}
