using System;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using App.General;
using Engine;
using Fwk.Math;

namespace App.Sequence.PlayerStatus;

/// <summary>
/// Leads the main camera to the player's character and around him, as the player drags. It begins where the camera was, and hands its own place on
/// to whoever comes next.
/// </summary>
public sealed class SubCamera : Component
{
    /// <summary>The share of the screen's height from which drags turn the other way while nobody is there.</summary>
    private const float ThresholdHeight = 0.25f;

    [Authored] private Transform m_RootTransform = null!;
    [Authored] private Transform m_PivotTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;
    [Authored] private float m_FieldOfView = 60;
    [Authored] private TransformSetting m_RootSetting = new();
    [Authored] private TransformSetting m_PivotSetting = new();
    [Authored] private TransformSetting m_ViewpointSetting = new();

    /// <summary>The view rises as the finger goes down.</summary>
    [Authored] private bool m_PitchingDirection = true;

    private TransformParameter m_RootParameter = null!;
    private TransformParameter m_PivotParameter = null!;
    private TransformParameter m_ViewpointParameter = null!;
    private Vector2? m_PivotUpdater;
    private Transform? m_PivotRotationThresholdTransform;

    /// <summary>The way of a drag in units of the interface, so that it feels the same in any window. Above a point on the screen it turns the view the other way.</summary>
    /// <param name="data">The drag.</param>
    /// <param name="threshold">That point.</param>
    /// <returns>Down and to the right; none when the finger stands still.</returns>
    public static Vector2? ReadDrag(PointerEventData data, Transform? threshold)
    {
        if (data.Delta.LengthSquared() < 1e-10f)
        {
            return null;
        }

        float height = EngineHost.Current.Screen.Size.Y;
        float middle = !threshold.IsNull() && MainCamera.instance is { } camera
            ? camera.cacheCamera.WorldToScreen(threshold.Position).Y
            : height * ThresholdHeight;
        Vector2 way = data.Delta * Canvas.UnitsPerPixel;
        return new Vector2(way.Y, data.Position.Y >= middle ? -way.X : way.X);
    }

    public void SetPivotAmount(Vector3 position) => m_PivotParameter.idealAmount = position;

    public void SetViewpointAmount(Vector3 position) => m_ViewpointParameter.idealAmount = position;

    /// <summary>Comes round to the character's face, and looks down on him as before.</summary>
    public void Face(CharacterObjectController character)
    {
        m_PivotRotationThresholdTransform = character.overhead;
        if (character.GetViewTransform() is { } body)
        {
            m_PivotParameter.idealAngle.Y = ReadAngle(body.Rotation * Rotations.Euler(0, 180, 0)).Y;
        }
    }

    public void OnDragToPivotRotation(PointerEventData data)
    {
        if (Enabled && ReadDrag(data, m_PivotRotationThresholdTransform) is { } turn)
        {
            m_PivotUpdater = m_PitchingDirection ? turn with { X = -turn.X } : turn;
        }
    }

    protected override void OnEnable()
    {
        MainCamera.SetListenerOfLateUpdate(OnLateUpdate);
        (m_RootParameter, m_PivotParameter, m_ViewpointParameter) = (new(m_RootTransform), new(m_PivotTransform), new(m_ViewpointTransform));
        CameraBackup.LoadTransformTR(m_RootTransform, m_PivotTransform, m_ViewpointTransform);
        m_RootParameter.Begin(m_RootTransform);
        m_PivotParameter.Begin(m_PivotTransform);
        m_ViewpointParameter.Begin(m_ViewpointTransform);
    }

    protected override void OnUpdate()
    {
        float deltaTime = Time.Delta;
        UpdateTransform(m_ViewpointTransform, m_ViewpointParameter, null, m_ViewpointSetting, deltaTime);
        UpdateTransform(m_PivotTransform, m_PivotParameter, m_PivotUpdater, m_PivotSetting, deltaTime);
        UpdateTransform(m_RootTransform, m_RootParameter, null, m_RootSetting, deltaTime);
        m_PivotUpdater = null;
    }

    protected override void OnDisable()
    {
        CameraBackup.SaveTransformTR(m_RootTransform, m_PivotTransform, m_ViewpointTransform);

        // The next screen's camera may be there already.
        if (MainCamera.GetListenerOfLateUpdate() == OnLateUpdate)
        {
            MainCamera.ResetListenerOfLateUpdate();
        }
    }

    /// <summary>Pitch, which is below zero when one looks up, and yaw.</summary>
    private static Vector2 ReadAngle(Quaternion rotation)
    {
        Vector3 angles = Rotations.ToEuler(rotation);
        return new Vector2(angles.X > 180 ? angles.X - 360 : angles.X, angles.Y);
    }

    private static void UpdateTransform(Transform transform, TransformParameter parameter, Vector2? updater, TransformSetting setting, float deltaTime)
    {
        Vector3 amount = Vector3.Lerp(parameter.amount, parameter.idealAmount, Math.Clamp(setting.AmountSmooth * deltaTime, 0, 1));
        if (!amount.EqualsField(parameter.amount))
        {
            transform.LocalPosition = parameter.amount = amount;
        }

        if (updater is { } turn)
        {
            parameter.idealAngle += turn * setting.AngleScaling;
            parameter.idealAngle.X = setting.LimitPitch(parameter.idealAngle.X);
        }

        Vector2 current = AngleUtilities.CorrectAngle(parameter.angle, parameter.idealAngle);
        Vector2 next = Vector2.Lerp(current, parameter.idealAngle, Math.Clamp(setting.AngleSmooth * deltaTime, 0, 1));
        next.X = setting.LimitPitch(next.X);
        if (next != current)
        {
            parameter.angle = next;
            transform.LocalRotation = Rotations.Euler(next.X, next.Y, 0);
        }
    }

    private void OnLateUpdate(MainCamera mainCamera) => mainCamera.ShowFrom(m_ViewpointTransform, m_FieldOfView);

    /// <summary>How a part of the rig moves.</summary>
    private sealed class TransformSetting
    {
        /// <summary>The share of the way in a second.</summary>
        [Authored] public float AmountSmooth = 5;
        [Authored] public bool AngleLimit;
        [Authored] public float AngleMax;
        [Authored] public float AngleMin;

        /// <summary>Degrees of pitch and yaw for each unit of a drag.</summary>
        [Authored] public Vector2 AngleScaling;

        /// <inheritdoc cref="AmountSmooth"/>
        [Authored] public float AngleSmooth = 5;

        public float LimitPitch(float pitch) => AngleLimit ? Math.Clamp(pitch, AngleMin, AngleMax) : pitch;
    }

    /// <summary>Where a part of the rig is, and where it ought to be.</summary>
    private sealed class TransformParameter
    {
        public Vector3 idealAmount;
        public Vector3 amount;

        /// <summary>Pitch and yaw.</summary>
        public Vector2 idealAngle;
        public Vector2 angle;

        public TransformParameter(Transform ideal)
        {
            Begin(ideal);
            (idealAmount, idealAngle) = (amount, angle);
        }

        public void Begin(Transform present)
        {
            amount = present.LocalPosition;
            angle = ReadAngle(present.LocalRotation);
        }
    }
}
