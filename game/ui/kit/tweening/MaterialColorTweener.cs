/*
 * Writes start plus difference times the eased ratio into the named material property, while the
 * owner's activity decides whether time advances.
 */
using System.Numerics;
using Engine;

namespace Fwk.Graphics.UI.Animation.Tweening.Tweeners;

/// <summary>Moves a colour of a material for as long as its owner shows.</summary>
public sealed class MaterialColorTweener(Material material, GameObject owner, Color startColor, Color endColor, string colorPropName) : Tweener
{
    private readonly Vector4 startColor = startColor.ToVector();
    /// <summary>
    /// In this initializer startColor is the constructor's parameter; in Evaluate the same name
    /// means the vector field.
    /// </summary>
    private readonly Vector4 differenceColor = endColor.ToVector() - startColor.ToVector();

    protected override bool active => owner.IsActive;

    protected override bool isNull => owner.IsNull() || material.IsNull();

    protected override void Evaluate(float ratio) => material.SetVector(colorPropName, startColor + (differenceColor * ratio));

    /// <summary>
    /// A material without the property makes SetUp end the tweener before it is registered.
    /// </summary>
    protected override bool CheckTarget() => !isNull && material.HasProperty(colorPropName);
}
