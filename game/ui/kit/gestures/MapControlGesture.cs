using System.Numerics;
using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>Two fingers that drag, pinch and twist at once; what did not happen in a frame is zero.</summary>
public sealed class MapControlGesture : Gesture
{
    public Drag drag;
    public Pinch pinch;
    public Twist twist;

    /// <summary>Movement of the point between the fingers, in pixels.</summary>
    public struct Drag
    {
        public Vector2 delta;
        public Vector2 lastDelta;
        public Vector2 lastPosition;
    }

    /// <summary>Distance of the fingers in pixels and its change.</summary>
    public struct Pinch
    {
        public float delta;
        public float gap;
    }

    /// <summary>Turn of the fingers about each other in degrees, positive against the clock.</summary>
    public struct Twist
    {
        public float delta;
    }
}
