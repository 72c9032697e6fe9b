using System.Numerics;
using Engine;
using Fwk.Network;

namespace Fwk.Core;

/// <content>Compass and gyroscope.</content>
public sealed partial class GPSManager
{
    private static readonly Quaternion EulerPlusZ180 = Rotations.Euler(0, 0, 180);

    /// <summary>No heading is like that, so that the next one counts as a change.</summary>
    private const float NoRotation = 3600;

    private float m_CompassRotationRaw = NoRotation;

    /// <summary>The phone's own directions in the game's axes, whose third points into the screen.</summary>
    private static Quaternion ChangeAxis(Quaternion q) => new(-q.X, -q.Y, q.Z, q.W);

    private void UpdateCompassAndGyroInformation()
    {
        float heading = LocationManager.GetCompassTrueHeading();
        if (ConnectionManager.instance is not { active: true } || heading == m_CompassRotationRaw)
        {
            return;
        }

        m_CompassRotationRaw = heading;
        m_OnUpdateCompassInformation.Invoke(this, Rotations.Euler(0, -heading, 0));
        m_OnUpdateGyroInformation.Invoke(this, GetGyroRotation());
    }

    /// <summary>Gravity and the compass say where up and north are; the gyroscope's own north is anywhere.</summary>
    private static Quaternion GetGyroRotation()
    {
        IMotionSensors motion = EngineHost.Current.Devices.Motion;
        Quaternion attitude = ChangeAxis(motion.Attitude);
        Vector3 gravity = Vector3.Normalize(motion.Gravity);
        Vector3 magnetism = LocationManager.GetCompassRawVector();
        Vector3 north = magnetism - (Vector3.Dot(gravity, magnetism) * gravity);
        Quaternion look = Rotations.Look(north, -gravity);
        return ChangeAxis(Quaternion.Inverse(look)) * Quaternion.Inverse(attitude) * EulerPlusZ180 * attitude;
    }
}
