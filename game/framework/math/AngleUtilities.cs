using System.Numerics;

namespace Fwk.Math;

/// <summary>Moves angles by whole turns next to others, so that a turn takes the shorter way. All are degrees.</summary>
public static class AngleUtilities
{
    /// <summary>An angle within half a turn stays as it is; one that has to move becomes a whole number.</summary>
    public static float CorrectAngle(float from, float to)
    {
        if (System.Math.Abs(from - to) <= 180)
        {
            return from;
        }

        CorrectAngle(out _, out int rest, (int)System.MathF.Round(from));
        CorrectAngle(out int turns, out _, (int)System.MathF.Round(to));
        int angle = (360 * turns) + rest;
        return angle - to > 180 ? angle - 360
            : angle - to < -180 ? angle + 360
            : angle;
    }

    /// <summary>The same for pitch and yaw.</summary>
    public static Vector2 CorrectAngle(Vector2 angle, Vector2 idealAngle) =>
        new(CorrectAngle(angle.X, idealAngle.X), CorrectAngle(angle.Y, idealAngle.Y));

    /// <summary>Splits an angle into whole turns and the rest, which is never negative.</summary>
    public static void CorrectAngle(out int d, out int r, int angle)
    {
        r = ((angle % 360) + 360) % 360;
        d = (angle - r) / 360;
    }
}
