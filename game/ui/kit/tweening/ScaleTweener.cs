/*
 * Keeps the start and the difference, so that each Evaluate sets the scale from the ratio alone
 * and no rounding adds up over frames.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation.Tweening.Tweeners;

/// <summary>Moves the scale of an object.</summary>
public sealed class ScaleTweener : Tweener
{
    private readonly Transform target;
    private readonly Vector3 startScale;
    private readonly Vector3 differenceScale;

    public ScaleTweener(Transform target, Vector3 startScale, Vector3 endScale)
    {
        this.target = target;
        // On a RectTransform Z is taken out of both start and difference, so Evaluate writes a Z
        // scale of 0 there.
        Vector3 axes = target is RectTransform ? new Vector3(1, 1, 0) : Vector3.One;
        this.startScale = startScale * axes;
        differenceScale = (endScale - startScale) * axes;
    }

    protected override bool active => target.GameObject.IsActive;

    protected override bool isNull => target.IsNull();

    protected override void Evaluate(float ratio) => target.LocalScale = startScale + (differenceScale * ratio);

    protected override bool CheckTarget() => !target.IsNull();
}
