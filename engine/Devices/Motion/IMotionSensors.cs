using System.Numerics;

namespace Engine;

/// <summary>How the phone is held. Directions are the phone's own: x to its right, y to its upper edge, z out of its screen.</summary>
public interface IMotionSensors
{
    /// <summary>Where the phone points, in degrees from true north to the east.</summary>
    float Heading { get; }

    /// <summary>From the phone's own directions to east, north and up.</summary>
    Quaternion Attitude { get; }

    /// <summary>Where down is, one long.</summary>
    Vector3 Gravity { get; }

    /// <summary>The earth's magnetic field.</summary>
    Vector3 Magnetism { get; }
}
