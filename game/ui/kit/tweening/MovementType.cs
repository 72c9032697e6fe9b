/*
 * Decides whether Tweener stops at the far value or comes back.
 */
namespace Fwk.Graphics.UI.Animation.Tweening;

public enum MovementType
{
    OneWay = 0,
    /// <summary>
    /// Half the duration goes out, the other half back.
    /// </summary>
    RoundTrip = 1,
}
