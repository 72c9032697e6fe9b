using System.Numerics;
using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>One finger that moves over the screen.</summary>
public sealed class FingerDragGesture : Gesture
{
    /// <summary>Its movement in this frame, in pixels.</summary>
    public Vector2 delta;
}
