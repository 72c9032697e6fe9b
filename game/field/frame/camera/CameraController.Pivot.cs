/*
 * Each update works out how far off the camera is, and from that the pivot's height and the pitch
 * allowed. It then adds the turns left by the gestures to the ideal angle, lets the compass
 * replace the yaw if it is on, and moves the real angle a share of the way there. The order
 * counts: the range must be known before turns are clamped to it.
 */
using System;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <content>Pitch and yaw, and how high above the ground the camera looks.</content>
public sealed partial class CameraController
{
    private float? m_PivotAngle1Updater;
    private Vector2? m_PivotAngle2Updater;
    private float m_PivotAmountMin;
    private float m_PivotAmountMax;
    private bool m_PivotOffsetEnable;

    /// <summary>The view was last one from near the ground.</summary>
    private bool m_ChangeAngle;

    /// <summary>Turns north to the top, the short way.</summary>
    public void ResetRotation()
    {
        int yaw = (int)MathF.Round(m_PivotParameter.idealAngle.Y);
        // Counts whole turns to the nearest north, as yaw is not kept within 360: 350 gives 0 + 1
        // turns, so 360, and 400 gives 1 + 0, also 360. Only the ideal changes; UpdatePivot does
        // the turning.
        int turns = (Math.Abs(yaw) / 360) + (Math.Abs(yaw) % 360 > 180 ? 1 : 0);
        m_PivotParameter.idealAngle.Y = Math.Sign(yaw) * turns * 360;
    }

    private void UpdatePivot(float deltaTime)
    {
        TransformParameter parameter = m_PivotParameter;
        float distance = 1 - GetRatio(m_ViewpointParameter.amount.Z, -m_ViewpointSetting.AmountMid, -m_ViewpointSetting.AmountMin);
        UpdatePivotHeight(distance, Share(m_PivotSetting.AmountSmooth, deltaTime));

        (float min, float max) = ChoosePitchRange(distance);
        TakeTurns(min, max);
        if (isTurnedByCompass)
        {
            TurnByCompass();
        }

        Vector2 angle = Vector2.Lerp(
            AngleUtilities.CorrectAngle(parameter.angle, parameter.idealAngle), parameter.idealAngle, Share(m_PivotSetting.AngleSmooth, deltaTime));
        // Clamps after smoothing, so a pitch outside a new range jumps to its edge at once.
        // Math.Clamp throws if a minimum setting exceeds its maximum.
        angle.X = Math.Clamp(angle.X, min, max);
        if (!angle.EqualsField(parameter.angle))
        {
            parameter.angle = angle;
            m_PivotTransform.LocalRotation = Rotations.Euler(angle.X, angle.Y, 0);
            m_OnRotationChanged.Call(angle);
        }
    }

    /// <param name="distance">0 at the nearest, 1 from where the view is steep.</param>
    /// <param name="share">Of the way, in this frame.</param>
    private void UpdatePivotHeight(float distance, float share)
    {
        TransformParameter parameter = m_PivotParameter;
        // Uses the pitch of the previous update, since the angle is worked out after the height.
        bool isRaised = m_PivotOffsetEnable || parameter.angle.X < m_PivotSetting.AngleMin0;
        m_PivotAmountMin = float.Lerp(m_PivotAmountMin, isRaised ? m_PivotSetting.AmountMin : 0, share);
        m_PivotAmountMax = float.Lerp(m_PivotAmountMax, isRaised ? m_PivotSetting.AmountMax : 0, share);
        parameter.idealAmount.Y = float.Lerp(m_PivotAmountMin, m_PivotAmountMax, distance);
        // Y skips this smoothing because both its ends were smoothed above. With ends settled at 2
        // and 10, a distance of 0.25 gives 4.
        Vector3 amount = Vector3.Lerp(parameter.amount, parameter.idealAmount, share) with { Y = parameter.idealAmount.Y };
        if (!amount.EqualsField(parameter.amount))
        {
            parameter.amount = amount;
            m_PivotTransform.LocalPosition = amount;
        }
    }

    /// <summary>From far off the view is steep, and is made so once when the camera gets there.</summary>
    private (float Min, float Max) ChoosePitchRange(float distance)
    {
        if (distance < 1)
        {
            m_ChangeAngle = true;
            return (m_PivotSetting.AngleMin, m_PivotSetting.AngleMax);
        }

        if (m_ChangeAngle)
        {
            m_ChangeAngle = false;
            m_PivotParameter.idealAngle.X = m_PivotSetting.AngleMax2;
            // An empty range forces the steep pitch in this very update; from the next one on the
            // player may tilt again.
            return (m_PivotSetting.AngleMax2, m_PivotSetting.AngleMax2);
        }

        return (m_PivotSetting.AngleMin2, m_PivotSetting.AngleMax2);
    }

    /// <summary>Takes in what fingers have turned.</summary>
    private void TakeTurns(float minPitch, float maxPitch)
    {
        ref Vector2 ideal = ref m_PivotParameter.idealAngle;
        // A twist beats a drag of the same update, and both are cleared below so that neither is
        // applied twice.
        if (m_PivotAngle1Updater is { } twist)
        {
            ideal.Y += twist * m_PivotSetting.AngleScaling1;
        }
        else if (m_PivotAngle2Updater is { } drag)
        {
            drag *= m_PivotSetting.AngleScaling;
            ideal = new Vector2(Math.Clamp(ideal.X + drag.X, minPitch, maxPitch), ideal.Y + drag.Y);
        }

        m_PivotAngle1Updater = null;
        m_PivotAngle2Updater = null;
    }

    private void TurnByCompass()
    {
        float yaw = followUpMode && !m_FollowUpTransform.IsNull() ? m_FollowUpTransform.EulerAngles.Y : Rotations.ToEuler(m_FollowUpRotation).Y;
        float ideal = m_PivotParameter.idealAngle.Y;
        // The remainder lies within 180 either way, so the turn is the short one: from 350 to a
        // heading of 10 it is 20, giving 370.
        m_PivotParameter.idealAngle.Y = ideal + MathF.IEEERemainder(yaw - ideal, 360);
    }
}
