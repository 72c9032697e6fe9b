/*
 * Tells a double tap from the touches of one finger by comparing whether it is down in this frame
 * and in the last. Begin notes the place and time of the first touch; in Recognize a lift counts a
 * tap, and the next touch after a counted tap raises the event and ends the gesture. The checks of
 * fingers, time and slide come first, so a touch that breaks a limit can't complete it.
 */
using System.Numerics;
using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>Recognizes a double tap when the second one touches.</summary>
public sealed class DoubleClickRecognizer : GestureRecognizer<DoubleClickGesture>
{
    [Authored] private float m_MoveTolerance = 0.5f;
    [Authored] private float m_MaxDuration;
    [Authored] private float m_MaxDelayBetweenTaps = 0.5f;

    /// <summary>Centimetres that a tap may slide.</summary>
    public float moveTolerance { get => m_MoveTolerance; set => m_MoveTolerance = value; }

    /// <summary>Seconds for the whole gesture; 0 sets no limit.</summary>
    public float maxDuration { get => m_MaxDuration; set => m_MaxDuration = value; }

    /// <summary>Seconds between the taps, and that the first one may last.</summary>
    public float maxDelayBetweenTaps { get => m_MaxDelayBetweenTaps; set => m_MaxDelayBetweenTaps = value; }

    protected override int RequiredFingers => 1;

    protected override void Begin(DoubleClickGesture gesture, Touches touches)
    {
        gesture.Position = gesture.StartPosition = touches.AveragePosition;
        // The clock starts at the first touch, so the delay limit also ends a first tap that is
        // held too long.
        gesture.lastTapTime = Time.Elapsed;
    }

    protected override GestureState Recognize(DoubleClickGesture gesture, Touches touches)
    {
        gesture.wasDown = gesture.down;
        gesture.down = touches.Count == RequiredFingers;
        if (gesture.down)
        {
            gesture.lastDownTime = Time.Elapsed;
        }
        else if (touches.Count > RequiredFingers && !touches.AreYoung)
        {
            return GestureState.Failed;
        }

        if (IsTimedOut(gesture))
        {
            return GestureState.Failed;
        }

        // The second tap is measured from the first touch too: at 40 pixels per centimetre, a
        // tolerance of 0.5 fails at 20 pixels.
        if (gesture.down && Vector2.Distance(touches.AveragePosition, gesture.StartPosition) >= m_MoveTolerance * EngineHost.Current.Screen.PixelsPerCentimeter)
        {
            return GestureState.FailedAndRetry;
        }

        if (gesture.down && !gesture.wasDown && gesture.taps > 0)
        {
            Raise();
            return GestureState.Ended;
        }

        if (gesture.wasDown && !gesture.down)
        {
            gesture.taps++;
            gesture.lastTapTime = Time.Elapsed;
        }

        return GestureState.InProgress;
    }

    protected override void Reset(DoubleClickGesture gesture)
    {
        gesture.taps = 0;
        gesture.down = gesture.wasDown = false;
    }

    /// <summary>
    /// With a delay of 0.5, a lift at 10.0 and a touch at 10.6 time out.
    /// </summary>
    private bool IsTimedOut(DoubleClickGesture gesture) =>
        (m_MaxDuration > 0 && gesture.ElapsedTime > m_MaxDuration)
        || (m_MaxDelayBetweenTaps > 0 && Time.Elapsed - gesture.lastTapTime > m_MaxDelayBetweenTaps);
}
