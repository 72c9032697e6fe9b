/*
 * Turns finger gestures into requests that the rig's update takes in later. UpdateTouchPhase
 * counts the fingers and resets the state of a touch once all are lifted; the gesture handlers act
 * only in the phase that suits them, and only while the camera is enabled and the gesture did not
 * start on a selection. They decide once per touch what two fingers mean, then leave a pan, a
 * turn, a twist or a pinch in a nullable field. Such a field is assigned, not added to, so of
 * several events before an update the last one counts.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.General;
using App.Work;
using Engine;
using Fwk.GestureRecognizers;

namespace App.Field;

/// <content>What fingers do: they pan, turn and zoom, and a frame's update takes it in. Distances count in the interface's pixels, so that they feel the same in any window.</content>
public sealed partial class CameraController
{
    private FINGERMODE m_OneFingerMode;
    private FINGERMODE m_TwoFingerMode;
    /// <summary>
    /// Net way in centimetres since the touch began, so going back and forth cancels out.
    /// </summary>
    private Vector2 m_OneDeltaAcc;
    private Vector2 m_TwoDeltaAcc;
    private TouchPhase m_TouchPhase;
    private bool m_ClickEnable = true;
    private bool m_DoubleTapMode;

    public enum TouchPhase
    {
        NONE,
        ONE,

        /// <summary>Until all fingers are lifted.</summary>
        TWO,
    }

    /// <summary>What a gesture was recognized as.</summary>
    private enum FINGERMODE
    {
        NONE,
        DRAG,
        PINCHINOUT,
        ROTATE,
    }

    public TouchPhase touchPhase => m_TouchPhase;

    /// <summary>A tap still counts as one: no finger has dragged.</summary>
    public bool IsClickEnable => m_ClickEnable;

    private static float pixelsPerCentimeter => EngineHost.Current.Screen.PixelsPerCentimeter;

    /// <summary>What one finger does; a double tap swaps it, and two fingers do the other.</summary>
    private bool isTurnedByOneFinger => (topViewMode ? UserData.instance.singleSwipeRotate2D : UserData.instance.singleSwipeRotate3D) != m_DoubleTapMode;

    public void OnDragToFinger1(FingerDragGesture gesture)
    {
        if (!Enabled || m_TouchPhase != TouchPhase.ONE || gesture.StartSelection is not null)
        {
            return;
        }

        // Cleared before any threshold is checked, so even a drag too short to pan is no longer a
        // tap.
        m_ClickEnable = false;
        if (isTurnedByOneFinger)
        {
            Turn(gesture.delta, gesture.Position.Y);
            return;
        }

        m_OneDeltaAcc += gesture.delta / pixelsPerCentimeter;
        // One finger pans only after a net way of more than 1 cm; turning above has no such
        // threshold. What was moved until then is not made up for, and once DRAG is set it holds
        // until all fingers are lifted.
        if (m_OneFingerMode == FINGERMODE.DRAG || m_OneDeltaAcc.LengthSquared() > 1)
        {
            m_OneFingerMode = FINGERMODE.DRAG;
            Pull(gesture.delta);
        }
    }

    public void OnMapControl(MapControlGesture gesture)
    {
        if (!Enabled || m_TouchPhase != TouchPhase.TWO || gesture.StartSelection is not null)
        {
            return;
        }

        if (gesture.drag.delta != Vector2.Zero)
        {
            m_ClickEnable = false;
            m_TwoDeltaAcc += gesture.drag.delta / pixelsPerCentimeter;
            // This is a squared length: 0.04 stands for 0.2 cm. A drag is tested before pinch and
            // twist and so wins when several are due in one event.
            if (m_TwoFingerMode == FINGERMODE.NONE && m_TwoDeltaAcc.LengthSquared() > 0.04f)
            {
                m_TwoFingerMode = FINGERMODE.DRAG;
            }

            if (m_TwoFingerMode == FINGERMODE.DRAG)
            {
                DragTwoFingers(gesture);
            }
        }

        float pinch = gesture.pinch.delta / pixelsPerCentimeter;
        if (m_TwoFingerMode == FINGERMODE.NONE)
        {
            // Unlike the drag, these look at a single event's change, so a slow pinch or twist
            // does not add up. A pinch needs over 0.1 cm and goes before a twist, which needs over
            // 1.5 degrees and a large enough gap.
            m_TwoFingerMode = MathF.Abs(pinch) > 0.1f ? FINGERMODE.PINCHINOUT
                : gesture.pinch.gap / pixelsPerCentimeter > 0.3f && MathF.Abs(gesture.twist.delta) > 1.5f ? FINGERMODE.ROTATE
                : FINGERMODE.NONE;
        }

        if (m_TwoFingerMode == FINGERMODE.PINCHINOUT && pinch != 0)
        {
            // The sign matters: LimitDistance subtracts this from a negative distance, so a
            // positive pinch brings the camera nearer.
            m_ViewpointAmountUpdater = pinch * -2;
        }
        else if (m_TwoFingerMode == FINGERMODE.ROTATE && gesture.twist.delta != 0)
        {
            m_PivotAngle1Updater = gesture.twist.delta;
        }
    }

    public void OnDoubleClick(DoubleClickGesture gesture) => m_DoubleTapMode |= Enabled;

    /// <summary>In pixels of the interface.</summary>
    private static Vector2 Scale(Vector2 delta) => delta * (Canvas.ReferenceSize.Y / EngineHost.Current.Screen.Size.Y);

    private void UpdateTouchPhase()
    {
        // A touch that has had two fingers stays TWO when one is lifted; otherwise the finger left
        // over would start to pan or turn.
        int count = 0;
        IReadOnlyList<Finger> fingers = EngineHost.Current.Input.Fingers;
        for (int i = 0; i < fingers.Count; i++)
        {
            count += fingers[i].Phase is FingerPhase.Started or FingerPhase.Updated ? 1 : 0;
        }

        if (count == 0)
        {
            m_TouchPhase = TouchPhase.NONE;
            m_ClickEnable = true;
            m_DoubleTapMode = false;
            m_OneDeltaAcc = m_TwoDeltaAcc = Vector2.Zero;
            m_OneFingerMode = m_TwoFingerMode = FINGERMODE.NONE;
        }
        else if (count > 1)
        {
            m_TouchPhase = TouchPhase.TWO;
        }
        else if (m_TouchPhase == TouchPhase.NONE)
        {
            m_TouchPhase = TouchPhase.ONE;
        }
    }

    private void DragTwoFingers(MapControlGesture gesture)
    {
        // Two fingers do what one does not, except in the top view, where they never turn.
        if (isTurnedByOneFinger)
        {
            Pull(gesture.drag.delta);
        }
        else if (!topViewMode)
        {
            Turn(gesture.drag.delta, gesture.Position.Y);
        }
    }

    /// <summary>Turns the view as if the finger held the ground: sideways it goes the other way round behind the player.</summary>
    private void Turn(Vector2 delta, float screenY)
    {
        // Scaled by height alone: if the window is twice as high as the reference, 10 pixels count
        // as 5, before the factor 1.5.
        delta = Scale(delta) * 1.5f;
        Camera? camera = MainCamera.instance?.cacheCamera;
        float split = camera is not null && !m_PivotRotationThresholdTransform.IsNull()
            ? camera.WorldToScreen(m_PivotRotationThresholdTransform.Position).Y
            : EngineHost.Current.Screen.Size.Y / 2;
        // The compass owns the yaw while it is on, so a drag then changes the pitch alone.
        float yaw = isTurnedByCompass ? 0 : screenY >= split ? -delta.X : delta.X;
        UserData settings = UserData.instance;
        // X carries the pitch and Y the yaw, in the order of idealAngle, so the drag's axes are
        // swapped here.
        m_PivotAngle2Updater = new Vector2(
            settings.isVerticalCameraReverse == DebugSetting.pitchingDirection ? delta.Y : -delta.Y, settings.isHorizontalCameraReverse ? -yaw : yaw);
    }

    /// <summary>Pans: the ground goes with the finger.</summary>
    private void Pull(Vector2 delta)
    {
        delta = Scale(delta) * 1.3f;
        Vector3 forward = m_ViewpointTransform.Forward;
        Vector3 up = m_ViewpointTransform.Up;

        // Looking down, what is up on the screen lies ahead.
        Vector3 ahead = MathF.Abs(forward.Y) <= MathF.Abs(up.Y) ? forward : up;
        Vector3 way = (OnGround(m_ViewpointTransform.Right) * delta.X) + (OnGround(ahead) * delta.Y);
        // The root moves against the finger so that the ground seems to go with it; the Y of this
        // vector is the world's Z.
        m_RootAmountUpdater = new Vector2(-way.X, -way.Z);

        static Vector3 OnGround(Vector3 direction) => Vector3.Normalize(direction with { Y = 0 });
    }
}
