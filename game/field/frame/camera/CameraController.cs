using System;
using System.Collections.Generic;
using System.Numerics;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.GestureRecognizers;
using Fwk.Math;

namespace App.Field;

/// <summary>
/// Places the camera over the map: it hangs on an arm that turns about a point of the ground. Fingers, a player who is followed and the compass
/// only say where all of this ought to be; each frame it comes a share of the way nearer.
/// </summary>
[ExecutionOrder(OrderOfUpdate)]
public sealed partial class CameraController : SingletonBehaviour<CameraController>
{
    /// <summary>What is placed on the map by where the camera looks comes after it, also when it was off meanwhile.</summary>
    private const int OrderOfUpdate = -10;

    [Authored] private Transform m_RootTransform = null!;
    [Authored] private Transform m_PivotTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;
    [Authored] private float m_FieldOfView;
    [Authored] private Camera m_SubCamera = null!;

    /// <summary>Follow the fingers; off where a screen has no use for them.</summary>
    [Authored] private Component[] m_BehaviourArray = [];
    [Authored] private RootSetting m_RootSetting = new();
    [Authored] private PivotSetting m_PivotSetting = new();
    [Authored] private ViewpointSetting m_ViewpointSetting = new();
    [Authored] private ShakeSetting m_ShakeSetting = new();

    private TransformParameter m_RootParameter = new(default, default);
    private TransformParameter m_PivotParameter = new(default, default);
    private TransformParameter m_ViewpointParameter = new(default, default);
    private Transform? m_LookAtTransform;
    private Transform? m_FollowUpTransform;
    private Transform? m_PivotRotationThresholdTransform;
    private Quaternion m_FollowUpRotation = Quaternion.Identity;
    private Action<Vector2>? m_OnRotationChanged;
    private FINGERMODE m_OneFingerMode;
    private FINGERMODE m_TwoFingerMode;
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

    /// <summary>Stands on the ground at the point looked at.</summary>
    public Transform root => m_RootTransform;

    /// <summary>Holds pitch and yaw.</summary>
    public Transform pivot => m_PivotTransform;

    /// <summary>Where the camera is.</summary>
    public Transform viewpoint => m_ViewpointTransform;

    /// <summary>Shows labels on the field.</summary>
    public Camera subCamera => m_SubCamera;

    public bool compassAndGyroMode { get; set; }

    /// <summary>With the compass on, the view turns with whom it follows.</summary>
    public bool followUpMode { get; set; }

    /// <summary>A scene is played: it moves slowly and may leave the map.</summary>
    public bool stagedMode { get; set; }

    /// <summary>Seen from above, two fingers never turn the view.</summary>
    public bool topViewMode { get; set; }

    public bool isLookAtMode => lookAtTransform is not null;

    public Transform? lookAtTransform => m_LookAtTransform.IsNull() ? null : m_LookAtTransform;

    public TouchPhase touchPhase => m_TouchPhase;

    /// <summary>A tap still counts as one: no finger has dragged.</summary>
    public bool IsClickEnable => m_ClickEnable;

    /// <summary>The compass turns the view, not the fingers.</summary>
    private bool isTurnedByCompass => compassAndGyroMode && !m_NearViewLockMode;

    private static float pixelsPerCentimeter => EngineHost.Current.Screen.PixelsPerCentimeter;

    /// <summary>What one finger does; a double tap swaps it, and two fingers do the other.</summary>
    private bool isTurnedByOneFinger => (topViewMode ? UserData.instance.singleSwipeRotate2D : UserData.instance.singleSwipeRotate3D) != m_DoubleTapMode;

    public static void ResetRotationChangedListener() => instance?.SetRotationChangedListener(null);

    /// <param name="enabled">Whether it places the camera.</param>
    /// <param name="input">Whether fingers move it.</param>
    public void SetEnabled(bool enabled, bool input)
    {
        Enabled = enabled;
        m_SubCamera.Enabled = enabled;
        foreach (Component behaviour in m_BehaviourArray)
        {
            behaviour.Enabled = input;
        }
    }

    /// <summary>Follows someone until a finger pans.</summary>
    /// <param name="lookAtTransform">Whom.</param>
    /// <param name="followUpTransform">Whose heading the compass takes.</param>
    /// <param name="pivotRotationThresholdTransform">Above it on the screen, a drag turns the view the other way.</param>
    /// <param name="pivotOffsetEnable">Looks above the ground, such as at a face.</param>
    public void LookAt(Transform lookAtTransform, Transform? followUpTransform, Transform? pivotRotationThresholdTransform, bool pivotOffsetEnable)
    {
        m_LookAtTransform = lookAtTransform;
        m_FollowUpTransform = followUpTransform;
        m_PivotRotationThresholdTransform = pivotRotationThresholdTransform;
        m_PivotOffsetEnable = pivotOffsetEnable;
        m_PhasePositionGap = lookAtTransform.Position;
        m_TileShiftCurrent = m_TileShiftDestinationValue = Vector3.Zero;
    }

    /// <summary>Follows nobody.</summary>
    public void LookAt()
    {
        m_LookAtTransform = null;
        m_FollowUpTransform = null;
        m_PivotRotationThresholdTransform = null;
        m_PivotOffsetEnable = true;
    }

    /// <summary>Pitch and yaw, as they are now.</summary>
    public Vector2 GetPivotAngle() => m_PivotParameter.angle;

    /// <summary>Turns there.</summary>
    public void SetPivotAngle(Vector2 angle) => m_PivotParameter.idealAngle = angle;

    /// <summary>The one listener gets pitch and yaw, now and whenever they change.</summary>
    public void SetRotationChangedListener(Action<Vector2>? call)
    {
        m_OnRotationChanged = call;
        call.Call(m_PivotParameter.angle);
    }

    /// <summary>Where the compass points.</summary>
    public void SetViewRotation(Quaternion rotation) => m_FollowUpRotation = rotation;

    public void OnDragToFinger1(FingerDragGesture gesture)
    {
        if (!Enabled || m_TouchPhase != TouchPhase.ONE || gesture.StartSelection is not null)
        {
            return;
        }

        m_ClickEnable = false;
        if (isTurnedByOneFinger)
        {
            Turn(gesture.delta, gesture.Position.Y);
            return;
        }

        m_OneDeltaAcc += gesture.delta / pixelsPerCentimeter;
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
            m_TwoFingerMode = MathF.Abs(pinch) > 0.1f ? FINGERMODE.PINCHINOUT
                : gesture.pinch.gap / pixelsPerCentimeter > 0.3f && MathF.Abs(gesture.twist.delta) > 1.5f ? FINGERMODE.ROTATE
                : FINGERMODE.NONE;
        }

        if (m_TwoFingerMode == FINGERMODE.PINCHINOUT && pinch != 0)
        {
            m_ViewpointAmountUpdater = pinch * -2;
        }
        else if (m_TwoFingerMode == FINGERMODE.ROTATE && gesture.twist.delta != 0)
        {
            m_PivotAngle1Updater = gesture.twist.delta;
        }
    }

    public void OnDoubleClick(DoubleClickGesture gesture) => m_DoubleTapMode |= Enabled;

    protected override void OnEnable()
    {
        MainCamera.SetListenerOfLateUpdate(OnLateUpdate);
        m_RootParameter = TransformParameter.Of(m_RootTransform);
        if (m_RelativeMode)
        {
            m_RootParameter.amount = m_RootParameter.idealAmount = m_PhasePositionGap + m_TileShiftDestinationValue;
        }

        m_PivotParameter = TransformParameter.Of(m_PivotTransform);
        m_ViewpointParameter = TransformParameter.Of(m_ViewpointTransform);
        m_ViewpointParameter.idealAmount.Z = m_ViewpointParameter.amount.Z = m_ZoomLevelDistanceArray[m_ZoomLevelIndex].distance;
        m_IsShaking = false;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnUpdate()
    {
        UpdateTouchPhase();
        if (isTurnedByCompass)
        {
            m_PivotAngle1Updater = null;
            m_PivotAngle2Updater = null;
        }

        if (m_RootAmountUpdater is not null)
        {
            m_LookAtTransform = null;
            m_PivotRotationThresholdTransform = null;
        }

        float deltaTime = Time.Delta;
        UpdateViewpoint(deltaTime);
        UpdateShake(deltaTime);
        UpdatePivot(deltaTime);
        UpdateRoot(deltaTime);
        m_TileShiftCurrent = Vector3.Lerp(m_TileShiftCurrent, m_TileShiftDestinationValue, Share(TileShiftSmooth, deltaTime));
    }

    protected override void OnDisable()
    {
        CameraBackup.SaveTransformTR(m_RootTransform, m_PivotTransform, m_ViewpointTransform);
        MainCamera.ResetListenerOfLateUpdate();
    }

    protected override void OnDestroySingleton() => MapLocationObserver.RemoveListenerOfReset(OnResetPosition);

    /// <summary>The share of the way that is gone in a frame.</summary>
    private static float Share(float rate, float deltaTime) => Math.Clamp(rate * deltaTime, 0, 1);

    /// <summary>How far a value has come from one end to the other.</summary>
    private static float GetRatio(float current, float min, float max) => Math.Clamp((current - min) / (max - min), 0, 1);

    /// <summary>Turns towards the ideal the short way; the turn to show, or nothing when it stays.</summary>
    private static bool UpdateAngle(TransformParameter parameter, float share)
    {
        Vector2 angle = Vector2.Lerp(AngleUtilities.CorrectAngle(parameter.angle, parameter.idealAngle), parameter.idealAngle, share);
        if (angle.EqualsField(parameter.angle))
        {
            return false;
        }

        parameter.angle = angle;
        return true;
    }

    /// <summary>In pixels of the interface.</summary>
    private static Vector2 Scale(Vector2 delta) => delta * Canvas.UnitsPerPixel;

    private void OnLateUpdate(MainCamera mainCamera) => mainCamera.ShowFrom(m_ViewpointTransform, m_FieldOfView);

    private void UpdateTouchPhase()
    {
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
        delta = Scale(delta) * 1.5f;
        Camera? camera = MainCamera.instance?.cacheCamera;
        float split = camera is not null && !m_PivotRotationThresholdTransform.IsNull()
            ? camera.WorldToScreen(m_PivotRotationThresholdTransform.Position).Y
            : EngineHost.Current.Screen.Size.Y / 2;
        float yaw = isTurnedByCompass ? 0 : screenY >= split ? -delta.X : delta.X;
        UserData settings = UserData.instance;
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
        m_RootAmountUpdater = new Vector2(-way.X, -way.Z);

        static Vector3 OnGround(Vector3 direction) => Vector3.Normalize(direction with { Y = 0 });
    }

    /// <summary>Where a part of the rig is and where it ought to be: its place on its parent, and pitch and yaw.</summary>
    private sealed class TransformParameter(Vector3 amount, Vector2 angle)
    {
        public Vector3 idealAmount = amount;
        public Vector3 amount = amount;
        public Vector2 idealAngle = angle;
        public Vector2 angle = angle;

        public static TransformParameter Of(Transform transform) =>
            new(transform.LocalPosition, new Vector2(transform.LocalEulerAngles.X, transform.LocalEulerAngles.Y));
    }

    /// <summary>What a gesture was recognized as.</summary>
    private enum FINGERMODE
    {
        NONE,
        DRAG,
        PINCHINOUT,
        ROTATE,
    }
}
