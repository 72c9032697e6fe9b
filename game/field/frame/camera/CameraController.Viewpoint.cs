using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <content>How far off the camera is: fourteen steps from the street to the whole country, and anything between them.</content>
public sealed partial class CameraController
{
    private const int ZoomLevel_StopFarIndex = 2;
    private const int ZoomLevel_StopNearIndex = 12;
    private const int ZoomLevel_16_5 = 9;
    private const int ZoomLevel_17_5 = 10;

    /// <summary>The camera never goes farther: from there on the map is drawn smaller instead.</summary>
    private static readonly float m_CameraHeightLimit = MapManager.Distance_ReverseCalculateMapLevel(16);

    private static readonly ZoomLevelInfo[] m_ZoomLevelDistanceArray =
    [
        new(-12_800_000, 5, 3, -1), new(-6_400_000, 5, 3, -1), new(-3_200_000, 5, 3, -1), new(-1_600_000, 5, 3, -1), new(-800_000, 5, 3, -1),
        new(-144_000, 7, -1, -1), new(-12_700, 11, -1, -1), new(-2_200, 13, -1, -1), new(-750, 15, -1, -1), new(-280, 15, -1, -1),
        new(-140, 17, 15, 13), new(-70, 17, 15, 13), new(-25, 17, 15, 13), new(-14, 17, 15, 13),
    ];

    private int m_ZoomLevelIndex = ZoomLevel_17_5;
    private bool m_NearViewLockMode;
    private float? m_ViewpointAmountUpdater;
    private bool m_IsShaking;
    private float m_ShakeElapsedTime;
    private float m_ShakeDirection = 1;

    public int zoomLevelIndex => m_ZoomLevelIndex;

    public int maxZoomLevelIndex => m_ZoomLevelDistanceArray.Length - 1;

    public int minZoomLevelIndex => 0;

    /// <summary>The zooms of the ground that belongs to the step; -1 for none. Told to developers only.</summary>
    public IReadOnlyList<int> tiles => m_ZoomLevelDistanceArray[m_ZoomLevelIndex].tileZooms;

    /// <summary>As near as the player may go.</summary>
    public bool isZoomLevelMax => m_ZoomLevelIndex >= nearestIndex;

    public bool isZoomLevelMin => m_ZoomLevelIndex <= ZoomLevel_StopFarIndex;

    /// <summary>The distance from which the map is seen, a negative number.</summary>
    public float viewPointParam_AmountZ => m_ViewpointParameter.amount.Z;

    /// <summary>It has all but reached its distance.</summary>
    public bool isViewpointStopped
    {
        get
        {
            (float amount, float ideal) = (m_ViewpointParameter.amount.Z, m_ViewpointParameter.idealAmount.Z);
            return MathF.Abs(amount - ideal) <= 0.005f * MathF.Max(MathF.Abs(amount), MathF.Abs(ideal));
        }
    }

    /// <summary>Where the camera ought to be, seen from the point that it looks at.</summary>
    public Vector3 viewpointAmount => m_ViewpointParameter.idealAmount;

    private int nearestIndex => m_NearViewLockMode ? ZoomLevel_16_5 : ZoomLevel_StopNearIndex;

    /// <summary>One step nearer or farther.</summary>
    public void ChangeZoomLevel(bool up)
    {
        if (up && m_ZoomLevelIndex < nearestIndex)
        {
            m_ZoomLevelIndex++;
        }
        else if (!up)
        {
            m_ZoomLevelIndex = Math.Max(m_ZoomLevelIndex - 1, ZoomLevel_StopFarIndex);
        }

        GoToZoomLevel();
    }

    public void SetZoomLevelIndex(int zoomLevelIndex)
    {
        m_ZoomLevelIndex = Math.Clamp(zoomLevelIndex, ZoomLevel_StopFarIndex, ZoomLevel_StopNearIndex);
        GoToZoomLevel();
    }

    /// <summary>Keeps the camera far enough off to see the blocks from above.</summary>
    /// <param name="value">Whether it does.</param>
    /// <param name="force">Also when it does already.</param>
    public void SetNearViewLock(bool value, bool force)
    {
        if (value == m_NearViewLockMode && !force)
        {
            return;
        }

        m_NearViewLockMode = value;
        if (value)
        {
            SetZoomLevelIndex(ZoomLevel_16_5);
        }
    }

    /// <summary>Jolts the camera until it is stopped.</summary>
    public void PlayShake() => m_IsShaking = true;

    public void StopShake()
    {
        m_IsShaking = false;
        MoveViewpoint();
    }

    private void MoveViewpoint() => m_ViewpointTransform.LocalPosition =
        m_ViewpointParameter.amount with { Z = MathF.Max(m_ViewpointParameter.amount.Z, m_CameraHeightLimit) };

    private void GoToZoomLevel() => m_ViewpointParameter.idealAmount.Z = m_ZoomLevelDistanceArray[m_ZoomLevelIndex].distance;

    private void UpdateViewpoint(float deltaTime)
    {
        TransformParameter parameter = m_ViewpointParameter;
        ViewpointSetting setting = m_ViewpointSetting;
        parameter.idealAmount.Z = LimitDistance(parameter.idealAmount.Z);
        Vector3 amount = Vector3.Lerp(parameter.amount, parameter.idealAmount, Share(stagedMode ? setting.AmountSmooth1 : setting.AmountSmooth, deltaTime));
        if (!amount.EqualsField(parameter.amount))
        {
            parameter.amount = amount;
            MoveViewpoint();
            m_ZoomLevelIndex = FindNearestZoomLevel(parameter.idealAmount.Z);
        }

        if (UpdateAngle(parameter, Share(setting.AngleSmooth, deltaTime)))
        {
            m_ViewpointTransform.LocalRotation = Rotations.Euler(parameter.angle.X, parameter.angle.Y, 0);
        }
    }

    /// <summary>Takes a pinch in, and lets a distance beyond the ends come back bit by bit.</summary>
    private float LimitDistance(float distance)
    {
        if (m_ViewpointAmountUpdater is { } pinch)
        {
            distance -= pinch * (-m_ViewpointParameter.amount.Z - m_ViewpointSetting.AmountMin) * m_ViewpointSetting.AmountScaling;
            m_ViewpointAmountUpdater = null;
        }
        else if (m_NearViewLockMode)
        {
            distance = MathF.Min(distance, m_ZoomLevelDistanceArray[ZoomLevel_16_5].distance);
        }

        distance = Math.Clamp(distance, -10_000 - m_ViewpointSetting.AmountMax, 1 - m_ViewpointSetting.AmountMin);
        float limited = Math.Clamp(distance, m_ZoomLevelDistanceArray[ZoomLevel_StopFarIndex].distance, m_ZoomLevelDistanceArray[ZoomLevel_StopNearIndex].distance);
        return limited + ((distance - limited) * 0.9f);
    }

    private static int FindNearestZoomLevel(float distance)
    {
        int nearest = ZoomLevel_StopFarIndex;
        for (int i = nearest + 1; i < m_ZoomLevelDistanceArray.Length; i++)
        {
            if (MathF.Abs(m_ZoomLevelDistanceArray[i].distance - distance) < MathF.Abs(m_ZoomLevelDistanceArray[nearest].distance - distance))
            {
                nearest = i;
            }
        }

        return nearest;
    }

    /// <summary>A jolt to one side, the next one to the other.</summary>
    private void UpdateShake(float deltaTime)
    {
        if (!m_IsShaking || (m_ShakeElapsedTime += deltaTime) < m_ShakeSetting.IntervalTime)
        {
            return;
        }

        m_ShakeElapsedTime -= m_ShakeSetting.IntervalTime;
        m_ShakeDirection = -m_ShakeDirection;
        RandomSource random = EngineHost.Current.Random;
        m_ViewpointTransform.LocalPosition += m_ShakeDirection * new Vector3(
            random.Range(0f, 1f) * m_ShakeSetting.PositionIntenseX, random.Range(0f, 1f) * m_ShakeSetting.PositionIntenseY, 0);
    }

    /// <summary>A step of the zoom.</summary>
    private readonly record struct ZoomLevelInfo(float distance, params int[] tileZooms);
}
