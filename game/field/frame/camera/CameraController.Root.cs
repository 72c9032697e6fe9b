using System;
using System.Numerics;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field;

/// <content>The point of the ground that is looked at. Where the map is drawn smaller, it stays at zero and the map moves under it.
/// Then pitch and yaw, and how high above the ground the camera looks.</content>
public sealed partial class CameraController
{
    private const float TileShiftSmooth = 10;

    private Vector2? m_RootAmountUpdater;
    private Vector3 m_TileShiftCurrent;
    private Vector3 m_TileShiftDestinationValue;
    private Vector3 m_PhasePositionGap;
    private bool m_RelativeMode;
    private bool m_RootStopped;
    private float? m_PivotAngle1Updater;
    private Vector2? m_PivotAngle2Updater;
    private float m_PivotAmountMin;
    private float m_PivotAmountMax;
    private bool m_PivotOffsetEnable;

    /// <summary>The view was last one from near the ground.</summary>
    private bool m_ChangeAngle;

    /// <summary>The map is drawn scaled down around the root.</summary>
    public bool relativeMode => m_RelativeMode;

    public bool isRootStopped => m_RootStopped;

    /// <summary>Which point of the field lies under the root while the map is scaled down; zero otherwise.</summary>
    public Vector3 rootRelativePosition => isScaledDown ? m_PhasePositionGap + m_TileShiftCurrent : Vector3.Zero;

    private static bool isScaledDown => MainCamera.instance?.IsMode(MainCamera.Mode.Percent) ?? false;

    /// <summary>Looks at a place at once, and follows nobody.</summary>
    /// <param name="position">Where.</param>
    /// <param name="shift">Also moves there while the map is scaled down.</param>
    public void SetRootAmount(Vector3 position, bool shift)
    {
        LookAt();
        m_RootParameter.amount = m_RootParameter.idealAmount = position;
        PlaceRoot();
        if (shift)
        {
            m_TileShiftDestinationValue = position - m_PhasePositionGap;
        }
    }

    /// <summary>To be called as soon as the map is drawn smaller, or no longer is: the same point of it stays in view.</summary>
    public void FollowScale()
    {
        if (m_RelativeMode != isScaledDown)
        {
            m_RelativeMode = !m_RelativeMode;
            m_PhasePositionGap = m_RelativeMode ? m_RootParameter.amount : Vector3.Zero;
            m_TileShiftCurrent = m_TileShiftDestinationValue = Vector3.Zero;
            PlaceRoot();
        }
    }

    /// <summary>Turns north to the top, the short way.</summary>
    public void ResetRotation()
    {
        int yaw = (int)MathF.Round(m_PivotParameter.idealAngle.Y);
        int turns = (Math.Abs(yaw) / 360) + (Math.Abs(yaw) % 360 > 180 ? 1 : 0);
        m_PivotParameter.idealAngle.Y = Math.Sign(yaw) * turns * 360;
    }

    /// <summary>The origin comes to the root, so that this is where the root stands now.</summary>
    private void OnResetPosition(Vector3 worldShift)
    {
        m_RootParameter.amount = m_RootParameter.idealAmount = Vector3.Zero;
        PlaceRoot();
        m_TileShiftDestinationValue = -m_PhasePositionGap;
    }

    private void UpdateRoot(float deltaTime)
    {
        TransformParameter parameter = m_RootParameter;
        FollowScale();
        float rate = m_RootSetting.AmountSmooth;
        if (lookAtTransform is { } target)
        {
            rate = m_RootSetting.AmountSmooth1;
            parameter.idealAmount = target.Position;
            m_TileShiftDestinationValue = m_RelativeMode ? target.Position - m_PhasePositionGap : Vector3.Zero;
        }
        else if (m_RootAmountUpdater is { } pan)
        {
            Pan(pan);
        }

        if (m_RelativeMode && !stagedMode)
        {
            KeepOnMap();
        }

        Vector3 previous = parameter.amount;
        parameter.amount = Vector3.Lerp(parameter.amount, parameter.idealAmount, Share(rate, deltaTime));
        Vector3 position = PlaceRoot();
        m_RootStopped = previous.X == position.X && previous.Z == position.Z;
        if (UpdateAngle(parameter, Share(m_RootSetting.AngleSmooth, deltaTime)))
        {
            m_RootTransform.Rotation = Engine.Rotations.Euler(parameter.angle.X, parameter.angle.Y, 0);
        }
    }

    /// <summary>The farther off the camera is, the farther a finger moves the ground.</summary>
    private void Pan(Vector2 way)
    {
        float nearness = GetRatio(m_ViewpointParameter.amount.Z, m_CameraHeightLimit, -m_ViewpointSetting.AmountMin);
        way *= float.Lerp(m_RootSetting.AmountScalingMin, m_RootSetting.AmountScalingMax, 1 - nearness);
        if (m_RelativeMode && MapManager.instance is { } map)
        {
            way /= map.zoomBaseScale_Total;
            m_TileShiftDestinationValue += new Vector3(way.X, 0, way.Y);
        }

        m_RootParameter.idealAmount += new Vector3(way.X, 0, way.Y);
        m_RootAmountUpdater = null;
    }

    /// <summary>Brings a view back that has left the part of the world which has a map.</summary>
    private void KeepOnMap()
    {
        if (MapManager.instance is not { zoomLevel: > 0 } map || MapLocationObserver.instance is not { } origin || MainCamera.instance is not { } camera)
        {
            return;
        }

        // Where the view is going, not where it is: it must not be pushed twice.
        Vector3 looked = m_PhasePositionGap + m_TileShiftDestinationValue;
        Vector2d push = MapArea.FindWayBack(camera.cacheCamera, looked, map.zoomBaseScale_Total, origin.centerLocation);
        if (push != Vector2d.zero)
        {
            Vector3 way = Convert.CalculateWorldPosition(origin.centerLocation, origin.centerLocation + push);
            m_TileShiftDestinationValue += way;

            // There too, for when the map is no longer scaled down.
            m_RootParameter.idealAmount += way;
        }
    }

    private Vector3 PlaceRoot()
    {
        Vector3 amount = m_RootParameter.amount;
        return m_RootTransform.Position = m_RelativeMode ? new Vector3(0, amount.Y, 0) : amount;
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
        bool isRaised = m_PivotOffsetEnable || parameter.angle.X < m_PivotSetting.AngleMin0;
        m_PivotAmountMin = float.Lerp(m_PivotAmountMin, isRaised ? m_PivotSetting.AmountMin : 0, share);
        m_PivotAmountMax = float.Lerp(m_PivotAmountMax, isRaised ? m_PivotSetting.AmountMax : 0, share);
        parameter.idealAmount.Y = float.Lerp(m_PivotAmountMin, m_PivotAmountMax, distance);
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
            return (m_PivotSetting.AngleMax2, m_PivotSetting.AngleMax2);
        }

        return (m_PivotSetting.AngleMin2, m_PivotSetting.AngleMax2);
    }

    /// <summary>Takes in what fingers have turned.</summary>
    private void TakeTurns(float minPitch, float maxPitch)
    {
        ref Vector2 ideal = ref m_PivotParameter.idealAngle;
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
        m_PivotParameter.idealAngle.Y = ideal + MathF.IEEERemainder(yaw - ideal, 360);
    }
}
