using System;
using System.Numerics;

namespace Engine;

/// <summary>Which of the phone's edges is above.</summary>
public enum DeviceOrientation
{
    Unknown = 0,
    Portrait = 1,
    PortraitUpsideDown = 2,

    /// <summary>The right edge is above.</summary>
    LandscapeLeft = 3,

    /// <summary>The left edge is above.</summary>
    LandscapeRight = 4,
}

public static class MotionSensorsExtensions
{
    /// <summary>The orientation by where down is; exactly between two it counts as landscape.</summary>
    public static DeviceOrientation GetOrientation(this IMotionSensors sensors)
    {
        Vector3 down = sensors.Gravity;
        return MathF.Abs(down.X) < MathF.Abs(down.Y)
            ? down.Y > 0 ? DeviceOrientation.PortraitUpsideDown : DeviceOrientation.Portrait
            : down.X > 0 ? DeviceOrientation.LandscapeRight : DeviceOrientation.LandscapeLeft;
    }
}
