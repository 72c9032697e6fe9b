using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Throws an object in an arc from a place of the canvas to the middle of the object around it. It grows on the way.</summary>
public sealed class TweenThrow : TweenAnimation
{
    [Authored] private Transform? m_Target;

    /// <summary>Counted from the middle of the canvas, wherever the object itself is.</summary>
    [Authored] private Vector3 m_From;

    /// <summary>How far above the straight way it is in the middle.</summary>
    [Authored] private float m_Height = 300;

    /// <summary>How large it is at first.</summary>
    [Authored] private float m_StartScale = 0.3f;

    public override GameObject? target { get => transform.GameObject; set => m_Target = value?.Transform; }

    private Transform transform => m_Target ??= Transform;

    protected override void OnUpdate(float rate)
    {
        rate = Clamp(rate);
        Vector3 from = transform.GameObject.GetComponentInParent<Canvas>(true) is { } canvas && transform.Parent is { } place
            ? place.InverseTransformPoint(canvas.Transform.TransformPoint(m_From))
            : m_From;
        transform.LocalPosition = (from * (1 - rate)) + (Vector3.UnitY * (m_Height * 4 * rate * (1 - rate)));
        transform.LocalScale = new Vector3(float.Lerp(m_StartScale, 1, Clamp(rate * 1.5f)));
    }
}
