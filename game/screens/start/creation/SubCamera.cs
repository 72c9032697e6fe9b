/*
 * Turns drags into a smooth rotation of a pivot and has the main camera look from the viewpoint. A
 * drag only leaves its turn in m_PivotUpdater; OnUpdate adds it to the ideal angle and moves the
 * shown angle part of the way there. In both angles X is pitch and Y is yaw. The main camera's
 * late update listener is set in OnCreate and reset in OnDestroy.
 */
using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Math;

namespace App.Sequence.PlayerCreation;

/// <summary>Leads the main camera around who stands on the stage, as the player drags.</summary>
public sealed class SubCamera : Component
{
    [Authored] private Transform m_PivotTransform = null!;
    [Authored] private Transform m_ViewpointTransform = null!;
    [Authored] private float m_FieldOfView = 60;
    [Authored] private TransformSetting m_PivotSetting = new();

    private Vector2 m_IdealAngle;
    private Vector2 m_Angle;
    private Vector2? m_PivotUpdater;
    private Transform? m_PivotRotationThresholdTransform;

    /// <summary>Above this point on the screen, a drag turns the view the other way.</summary>
    public void SetPivotRotationPositionThreshold(Transform threshold) => m_PivotRotationThresholdTransform = threshold;

    public void OnDragToPivotRotation(PointerEventData data)
    {
        if (Enabled && PlayerStatus.SubCamera.ReadDrag(data, m_PivotRotationThresholdTransform) is { } turn)
        {
            // A second drag before the next update replaces the first and doesn't add to it.
            m_PivotUpdater = turn with { X = -turn.X };
        }
    }

    protected override void OnCreate()
    {
        MainCamera.SetListenerOfLateUpdate(OnLateUpdate);
        // Starting from the pivot's own rotation keeps the view from swinging in from zero.
        m_Angle = m_IdealAngle = new Vector2(m_PivotTransform.LocalEulerAngles.X, m_PivotTransform.LocalEulerAngles.Y);
    }

    protected override void OnUpdate()
    {
        if (m_PivotUpdater is { } turn)
        {
            m_IdealAngle += turn * m_PivotSetting.AngleScaling;
            // Without a limit here, a drag past the end would pile up and have to be undone before
            // the view turned back.
            m_IdealAngle.X = LimitPitch(m_IdealAngle.X);
            m_PivotUpdater = null;
        }

        Vector2 current = AngleUtilities.CorrectAngle(m_Angle, m_IdealAngle);
        // With AngleSmooth 5 and a frame of 0.02 seconds, a tenth of the way is covered. The clamp
        // to 1 keeps a long frame from overshooting.
        Vector2 next = Vector2.Lerp(current, m_IdealAngle, Math.Clamp(m_PivotSetting.AngleSmooth * Time.Delta, 0, 1));
        next.X = LimitPitch(next.X);
        // Steps shorter than 0.00001 are dropped, so a view at rest isn't written again.
        if ((next - current).LengthSquared() >= 1e-10f)
        {
            m_Angle = next;
            m_PivotTransform.LocalRotation = Rotations.Euler(next.X, next.Y, 0);
        }
    }

    protected override void OnDestroy() => MainCamera.ResetListenerOfLateUpdate();

    /// <summary>
    /// Math.Clamp throws when the minimum exceeds the maximum, so AngleMin must not be above
    /// AngleMax.
    /// </summary>
    private float LimitPitch(float pitch) => m_PivotSetting.AngleLimit ? Math.Clamp(pitch, m_PivotSetting.AngleMin, m_PivotSetting.AngleMax) : pitch;

    private void OnLateUpdate(MainCamera mainCamera) => mainCamera.ShowFrom(m_ViewpointTransform, m_FieldOfView);

    public sealed class TransformSetting
    {
        [Authored] public bool AngleLimit;
        [Authored] public float AngleMax;
        [Authored] public float AngleMin;

        /// <summary>Degrees of pitch and yaw for each unit of a drag.</summary>
        [Authored] public Vector2 AngleScaling;

        /// <summary>The share of the way in a second.</summary>
        [Authored] public float AngleSmooth;
    }
}
