using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>Two short taps at one place.</summary>
public sealed class DoubleClickGesture : Gesture
{
    /// <summary>Taps that are complete.</summary>
    public int taps;

    /// <summary>A finger is down in this frame.</summary>
    public bool down;

    public bool wasDown;

    /// <summary>Game time of the last touch of a finger.</summary>
    public double lastDownTime;

    /// <summary>Game time at which the last tap was complete, or at which the first touch began.</summary>
    public double lastTapTime;
}
