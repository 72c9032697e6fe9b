/*
 * Reports how two fingers drag, pinch and twist, all in one gesture. CanBegin waits until they
 * have moved enough since they touched, and Begin takes the midpoint and gap of that moment as
 * baselines, so drag and pinch leave out what came before. Recognize then clears the last changes,
 * works out the new ones and raises the event, even when all are zero. The twist needs no
 * baseline, as it compares with the previous finger positions.
 */
using System;
using System.Numerics;
using Engine;

namespace Fwk.GestureRecognizers;

/// <summary>Recognizes two fingers that steer the map, and tells of them in every frame.</summary>
public sealed class MapControlRecognizer : GestureRecognizer<MapControlGesture>
{
    private const float SameDirection = 0.35f;
    private const float MinTwist = 1;

    [Authored] private float m_MoveTolerance = 0.25f;
    [Authored] private bool m_ApplySameDirectionConstraint;
    [Authored] private float m_MinDOT = -0.7f;
    [Authored] private float m_MinDistance = 0.25f;
    [Authored] private float m_MinRotation = 1;

    public bool ApplySameDirectionConstraint { get => m_ApplySameDirectionConstraint; set => m_ApplySameDirectionConstraint = value; }

    /// <summary>Centimetres that the fingers move before a drag begins.</summary>
    public float MoveTolerance { get => m_MoveTolerance; set => m_MoveTolerance = value; }

    /// <summary>Two fingers that pinch move against each other at least so much: -1 exactly, 0 at a right angle.</summary>
    public float MinDOT { get => m_MinDOT; set => m_MinDOT = value; }

    /// <summary>Before a pinch begins, the square of the gap changes by the square of so many centimetres: with fingers apart, a small movement.</summary>
    public float MinDistance { get => m_MinDistance; set => m_MinDistance = value; }

    /// <summary>Degrees before a twist begins.</summary>
    public float MinRotation { get => m_MinRotation; set => m_MinRotation = value; }

    protected override int RequiredFingers => 2;

    protected override bool ResetsInNextFrame => true;

    /// <summary>Degrees by which two fingers have turned about each other since they were at two earlier places.</summary>
    public static float SignedAngularGap(Finger finger0, Finger finger1, Vector2 refPos0, Vector2 refPos1)
    {
        Vector2 from = refPos0 - refPos1;
        Vector2 to = finger0.Position - finger1.Position;
        // Cross and dot product give an angle from -180 to 180 whatever the finger distances: from
        // (1, 0) to (0, 1) they are 1 and 0, hence 90.
        return MathF.Atan2((from.X * to.Y) - (from.Y * to.X), Vector2.Dot(from, to)) * (180 / MathF.PI);
    }

    /// <summary>
    /// A drag, a pinch or a twist alone is enough. Two touches must be there, as both are read.
    /// </summary>
    protected override bool CanBegin(MapControlGesture gesture, Touches touches)
    {
        float centimeter = EngineHost.Current.Screen.PixelsPerCentimeter;
        bool isDrag = touches.AverageDistanceFromStart >= m_MoveTolerance * centimeter && touches.AreAllMoving
            && (!m_ApplySameDirectionConstraint || touches.MoveInSameDirection(SameDirection));
        if (isDrag)
        {
            return true;
        }

        (Finger first, Finger second) = (touches[0], touches[1]);
        float gapChange = Vector2.DistanceSquared(first.StartPosition, second.StartPosition) - Vector2.DistanceSquared(first.Position, second.Position);
        // At 40 pixels per centimetre, 0.25 gives 10, squared 100: a gap of 0 must grow to 10
        // pixels, one of 200 only to about 200.25.
        float minGapChange = m_MinDistance * centimeter;
        return (touches.AreAllMoving && MathF.Abs(gapChange) >= minGapChange * minGapChange)
            || MathF.Abs(SignedAngularGap(first, second, first.StartPosition, second.StartPosition)) >= m_MinRotation;
    }

    protected override void Begin(MapControlGesture gesture, Touches touches)
    {
        gesture.StartPosition = (touches[0].StartPosition + touches[1].StartPosition) / 2;
        gesture.Position = touches.AveragePosition;
        gesture.drag = new MapControlGesture.Drag { lastPosition = gesture.Position };
        gesture.pinch = new MapControlGesture.Pinch { gap = Vector2.Distance(touches[0].Position, touches[1].Position) };
        gesture.twist = default;
    }

    protected override GestureState Recognize(MapControlGesture gesture, Touches touches)
    {
        // Cleared before the fingers are counted, so a gesture that ends or fails holds no old
        // movement.
        gesture.drag.lastDelta = gesture.drag.delta;
        gesture.drag.delta = Vector2.Zero;
        gesture.pinch.delta = 0;
        gesture.twist.delta = 0;
        if (touches.Count != RequiredFingers)
        {
            return touches.Count < RequiredFingers ? GestureState.Ended : GestureState.Failed;
        }

        gesture.Position = touches.AveragePosition;
        UpdateDrag(ref gesture.drag, gesture.Position, touches);
        UpdatePinch(ref gesture.pinch, touches);
        float turn = SignedAngularGap(touches[0], touches[1], touches[0].PreviousPosition, touches[1].PreviousPosition);
        // Each frame is judged by itself: a turn of 1 degree or less counts as none and isn't
        // carried over.
        if (MathF.Abs(turn) > MinTwist)
        {
            gesture.twist.delta = turn;
        }

        Raise();
        return GestureState.InProgress;
    }

    private void UpdateDrag(ref MapControlGesture.Drag drag, Vector2 position, Touches touches)
    {
        if (m_ApplySameDirectionConstraint && touches.AreAllMoving && !touches.MoveInSameDirection(SameDirection))
        {
            // lastPosition stays, so the movement comes later in one step: if the midpoint goes
            // from 100 to 104 here and to 106 in the next accepted frame, the delta is 6.
            return;
        }

        drag.delta = position - drag.lastPosition;
        if (drag.delta != Vector2.Zero || drag.lastDelta != Vector2.Zero)
        {
            drag.lastPosition = position;
        }
    }

    private void UpdatePinch(ref MapControlGesture.Pinch pinch, Touches touches)
    {
        if (!touches.AreAllMoving)
        {
            // The old gap stays, so its change is counted once both fingers move.
            return;
        }

        float gap = Vector2.Distance(touches[0].Position, touches[1].Position);
        float change = gap - pinch.gap;
        // Stored before the direction test, so a change that fails it is dropped, not saved up. At
        // -0.7 the finger directions must differ by more than about 134 degrees; a gap from 200 to
        // 210 then gives 10, and a closing one is negative.
        pinch.gap = gap;
        if (change != 0 && Vector2.Dot(Vector2.Normalize(touches[0].Delta), Vector2.Normalize(touches[1].Delta)) < m_MinDOT)
        {
            pinch.delta = change;
        }
    }
}
