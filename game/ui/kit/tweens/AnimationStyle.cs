/*
 * Names the courses an animation can take: one way or round trip.
 */
namespace Fwk.Graphics.UI.Animation;

public enum AnimationStyle
{
    ONE_WAY = 0,
    ROUND_TRIP = 1,
}
