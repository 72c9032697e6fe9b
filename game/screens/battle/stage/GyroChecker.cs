using System;
using System.Numerics;
using Engine;

namespace App.Sequence.Battle;

/// <summary>Tells when the phone has been turned far from how it was held when this began, in every frame of that.</summary>
public sealed class GyroChecker : Component
{
    /// <summary>Degrees about any axis.</summary>
    [Authored] private float m_ThresholdEulerAngle = 90;

    /// <summary>Gets whether it leans to the left.</summary>
    [Authored] private Event<bool> m_OnFinish = new();

    private Quaternion m_DefaultAttitudeInverse = Quaternion.Identity;

    private static Quaternion attitude => EngineHost.Current.Devices.Motion.Attitude;

    protected override void OnCreate() => m_DefaultAttitudeInverse = Quaternion.Inverse(attitude);

    protected override void OnUpdate()
    {
        Vector3 angles = Rotations.ToEuler(m_DefaultAttitudeInverse * attitude);
        if (MathF.Max(Fold(angles.X), MathF.Max(Fold(angles.Y), Fold(angles.Z))) >= m_ThresholdEulerAngle)
        {
            m_OnFinish.Invoke(angles.Z <= 180);
        }
    }

    /// <summary>How far an angle is from none.</summary>
    private static float Fold(float angle) => angle > 180 ? 360 - angle : angle;
}
