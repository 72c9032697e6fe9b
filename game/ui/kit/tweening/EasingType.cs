/*
 * Names the easings that Property.SetTweenCurveType can turn into a calculater.
 */
namespace Fwk.Graphics.UI.Animation.Tweening;

public enum EasingType
{
    Linear = 0,
    Sin_In = 1,
    Sin_Out = 2,
}
