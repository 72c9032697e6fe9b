/*
 * Creates a tweener, registers it through SetUp and hands back its Property. The chained settings
 * come after registration, yet in time, because the first step is taken only in the manager's
 * update.
 */
using System.Numerics;
using Engine;
using Fwk.Graphics.UI.Animation.Tweening.Tweeners;

namespace Fwk.Graphics.UI.Animation.Tweening;

/// <summary>Starts tweeners by one call: <c>transform.TweenScaleXYZ(0, 1).SetDuration(0.2f)</c>.</summary>
public static class TweenerExtensions
{
    public static Tweener.Property TweenScaleXYZ(this Transform transform, float startScale, float endScale) =>
        Start(new ScaleTweener(transform, new Vector3(startScale), new Vector3(endScale)));

    /// <summary>From the present scale.</summary>
    public static Tweener.Property TweenScaleXYZ(this Transform transform, float endScale) =>
        Start(new ScaleTweener(transform, transform.LocalScale, new Vector3(endScale)));

    public static Tweener.Property TweenColor(this Material material, GameObject owner, Color startColor, Color endColor, string colorPropName = "_Color") =>
        Start(new MaterialColorTweener(material, owner, startColor, endColor, colorPropName));

    private static Tweener.Property Start(Tweener tweener)
    {
        // If the target can't be animated, this ends the tweener. The caller still gets a Property
        // to chain on, but nothing will run and onEnd stays silent.
        tweener.SetUp();
        return tweener.property;
    }
}
