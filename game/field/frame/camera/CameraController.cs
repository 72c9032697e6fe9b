using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <summary>
/// Places the camera over the map: it hangs on an arm that turns about a point of the ground. Fingers, a player who is followed and the compass
/// only say where all of this ought to be; each frame it comes a share of the way nearer.
/// </summary>
[ExecutionOrder(kExecutionOrder)]
public sealed partial class CameraController : SingletonBehaviour<CameraController>
{
    /// <summary>What is placed on the map by where the camera looks comes after it, also when it was off meanwhile.</summary>
    private const int kExecutionOrder = -10;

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

    /// <summary>The compass turns the view, not the fingers.</summary>
    private bool isTurnedByCompass => compassAndGyroMode && !m_NearViewLockMode;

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
        m_ViewpointParameter.idealAmount.Z = m_ViewpointParameter.amount.Z = m_ZoomLevelDistanceArray[m_ZoomLevelIndex];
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
        m_TileShiftCurrent = Vector3.Lerp(m_TileShiftCurrent, m_TileShiftDestinationValue, Share(kTileShiftSmooth, deltaTime));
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

    private void OnLateUpdate(MainCamera mainCamera) => mainCamera.ShowFrom(m_ViewpointTransform, m_FieldOfView);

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
}
