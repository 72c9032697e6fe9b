using System;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using Engine;

namespace App.Sequence.Home;

/// <summary>Turns map and player as the phone is held. Its readings tremble, so that each frame goes only a part of the way to the last one.</summary>
internal sealed class PhoneTurn
{
    private const float Smooth = 0.1f;

    /// <summary>Here and below: none before the first reading. The screen may be new, but the map stands as the phone was held before.</summary>
    private Quaternion? m_Heading;
    private Quaternion? m_Tilt;

    /// <summary>The last reading of the compass; none before the first.</summary>
    public Quaternion? compass { private get; set; }

    /// <summary>The last reading of the gyroscope; none before the first.</summary>
    public Quaternion? gyro { private get; set; }

    public void SetHeading(CameraController camera, CharacterObjectController character)
    {
        if (compass is not { } target)
        {
            return;
        }

        Quaternion from = m_Heading ?? (character.GetViewTransform() is { } view ? Rotations.Euler(0, -view.EulerAngles.Y, 0) : target);
        m_Heading = Quaternion.Slerp(from, target, Smooth);
        Vector3 heading = Vector3.Transform(Vector3.UnitZ, m_Heading.Value);
        Quaternion rotation = Rotations.Euler(0, -MathF.Atan2(heading.X, heading.Z) * 180 / MathF.PI, 0);
        camera.SetViewRotation(rotation);
        character.SetViewRotation(rotation);
        character.SetPlayerCircleRotation(rotation);
    }

    public void SetTilt(CameraController camera)
    {
        if (gyro is not { } target)
        {
            return;
        }

        m_Tilt = Quaternion.Slerp(m_Tilt ?? target, target, Smooth);
        if (camera.compassAndGyroMode)
        {
            float pitch = Rotations.ToEuler(m_Tilt.Value).X;
            camera.SetPivotAngle(new Vector2(pitch > 180 ? pitch - 360 : pitch, camera.GetPivotAngle().Y));
        }
    }
}
