/*
 * Gathers the positions of one finger into a stroke and, after each movement, compares the whole
 * stroke with the templates. The base class asks CanBegin, then calls Begin and, from that same
 * frame on, Recognize, until the finger no longer touches. The match may change or vanish while
 * drawing; only the one that stands at the lift is raised.
 */
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Follows one finger and tells which of its shapes it has drawn.</summary>
public sealed class PointCloudRecognizer : GestureRecognizer<PointCloudGesture>
{
    [Authored] private PointCloudTemplate[] m_Templates = [];

    public IReadOnlyList<PointCloudTemplate> Templates => m_Templates;

    protected override int RequiredFingers => 1;

    protected override bool AllowsOtherFingers => true;

    protected override bool ResetsInNextFrame => true;

    /// <summary>
    /// A finger is Started for one frame only, so one that was already resting, or that touched the
    /// interface, can't begin a stroke later.
    /// </summary>
    protected override bool CanBegin(PointCloudGesture gesture, Touches touches) => FindNew(touches) is not null;

    protected override void Begin(PointCloudGesture gesture, Touches touches)
    {
        gesture.Finger = FindNew(touches)!;
        gesture.Position = gesture.StartPosition = gesture.Finger.Position;
        gesture.Stroke.Add(gesture.Position);
    }

    protected override GestureState Recognize(PointCloudGesture gesture, Touches touches)
    {
        // Kept from Begin, because touches no longer holds a finger that has lifted, and its end
        // must be seen here.
        Finger finger = gesture.Finger!;
        // Comes before the check for the lift, so that the last piece counts. A finger that never
        // moves is never matched and fails.
        if (finger.Position != gesture.Position)
        {
            gesture.Position = finger.Position;
            gesture.Stroke.Add(gesture.Position);
            Match(gesture);
        }

        if (finger.IsTouching)
        {
            return GestureState.InProgress;
        }

        if (finger.IsCancelled || gesture.RecognizedTemplate is null)
        {
            return GestureState.Failed;
        }

        Raise();
        return GestureState.Ended;
    }

    protected override void Reset(PointCloudGesture gesture)
    {
        gesture.Stroke.Clear();
        (gesture.Finger, gesture.RecognizedTemplate, gesture.MatchScore) = (null, null, 0);
    }

    /// <summary>What begins on the interface is no stroke.</summary>
    private static Finger? FindNew(Touches touches)
    {
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase == FingerPhase.Started && !touches[i].Pointer.IsOverInterface)
            {
                return touches[i];
            }
        }

        return null;
    }

    private void Match(PointCloudGesture gesture)
    {
        // The span looks into the list itself, which must not grow until the cloud is built;
        // Begin's first point ensures that it isn't empty.
        PointCloud drawn = new(CollectionsMarshal.AsSpan(gesture.Stroke));
        float length = drawn.Length / EngineHost.Current.Screen.Size.Y;
        float nearest = float.MaxValue;
        gesture.RecognizedTemplate = null;
        gesture.MatchScore = 0;
        foreach (PointCloudTemplate template in m_Templates)
        {
            float difference = drawn.Differ(template.Cloud);
            // Being strict, this keeps the earlier of two equal templates and lets a reach of 0
            // match nothing, so the division below is sound.
            if (difference < nearest && difference < template.Reach && length >= template.LeastLength)
            {
                nearest = difference;
                gesture.RecognizedTemplate = template;
                // A difference of 0.05 with a reach of 0.2 scores 0.75. The smallest difference
                // wins, even over a higher score.
                gesture.MatchScore = 1 - (difference / template.Reach);
            }
        }
    }
}

/// <summary>A stroke, and the shape that it is most like so far.</summary>
public sealed class PointCloudGesture : Gesture
{
    /// <summary>None while it is like no shape.</summary>
    public PointCloudTemplate? RecognizedTemplate { get; internal set; }

    /// <summary>From 0, hardly that shape, to 1, exactly.</summary>
    public float MatchScore { get; internal set; }

    /// <summary>Who draws it.</summary>
    public Finger? Finger { get; internal set; }

    /// <summary>Where the finger was, from its touch on.</summary>
    public IReadOnlyList<Vector2> Points => Stroke;

    internal List<Vector2> Stroke { get; } = [];
}
