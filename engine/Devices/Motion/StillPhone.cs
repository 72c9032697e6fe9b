/*
 * Gives fixed readings; with gravity along negative y, GetOrientation finds Portrait.
 */
using System.Numerics;

namespace Engine;

internal sealed class StillPhone : IMotionSensors
{
    public float Heading => 0;

    public Quaternion Attitude => Quaternion.Identity;

    public Vector3 Gravity => -Vector3.UnitY;

    public Vector3 Magnetism => -Vector3.UnitZ;
}
