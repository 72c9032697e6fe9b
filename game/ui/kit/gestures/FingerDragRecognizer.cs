using System.Numerics;
using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>Follows a finger that is alone on the screen, and tells of each movement once it is clear that it is no tap.</summary>
public sealed class FingerDragRecognizer : GestureRecognizer<FingerDragGesture>
{
    [Authored] private float m_MoveTolerance = 0.1f;

    /// <summary>Centimetres that a tap may slide.</summary>
    public float moveTolerance { get => m_MoveTolerance; set => m_MoveTolerance = value; }

    protected override int RequiredFingers => 1;

    protected override bool ResetsInNextFrame => true;

    protected override void Begin(FingerDragGesture gesture, Touches touches) => gesture.StartPosition = gesture.Position = touches.AveragePosition;

    protected override GestureState Recognize(FingerDragGesture gesture, Touches touches)
    {
        if (touches.Count != RequiredFingers)
        {
            return GestureState.Ended;
        }

        // From where it lay: what it has moved before anyone could tell isn't lost.
        Vector2 position = touches.AveragePosition;
        bool isDragging = gesture.Position != gesture.StartPosition
            || Vector2.Distance(position, gesture.StartPosition) >= m_MoveTolerance * EngineHost.Current.Screen.PixelsPerCentimeter;
        if (isDragging && position != gesture.Position)
        {
            gesture.delta = position - gesture.Position;
            gesture.Position = position;
            Raise();
        }

        return GestureState.InProgress;
    }
}
