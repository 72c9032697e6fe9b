using System;
using System.Numerics;
using Engine;

namespace Fwk.Math;

/// <summary>Ways from one value to another: springs that don't depend on the frame rate, and turns given in degrees.</summary>
public static class Interpolate
{
    /// <summary>The share of the way that a spring closes in a step: a thousandth of its strength each millisecond, one second at most.</summary>
    public static float SpringLerp(float strength, float deltaTime)
    {
        float share = System.Math.Clamp(strength * 0.001f, 0, 1);
        return 1 - MathF.Pow(1 - share, MathF.Round(MathF.Min(deltaTime, 1) * 1000));
    }

    public static float SpringLerp(float from, float to, float strength, float deltaTime) =>
        from + ((to - from) * SpringLerp(strength, deltaTime));

    public static Vector2 SpringLerp(Vector2 from, Vector2 to, float strength, float deltaTime) =>
        Vector2.Lerp(from, to, SpringLerp(strength, deltaTime));

    public static Vector3 SpringLerp(Vector3 from, Vector3 to, float strength, float deltaTime) =>
        Vector3.Lerp(from, to, SpringLerp(strength, deltaTime));

    /// <summary>The rotation of angles in degrees that lie between two others in a straight line.</summary>
    public static Quaternion Lerp(Vector3 fromEular, Vector3 toEular, float t) =>
        Rotations.Euler(Vector3.Lerp(fromEular, toEular, System.Math.Clamp(t, 0, 1)));

    /// <summary>The rotation of angles in degrees that lie between two others on an arc, their length in a straight line.</summary>
    public static Quaternion Slerp(Vector3 fromEular, Vector3 toEular, float t) =>
        Rotations.Euler(OnArc(fromEular, toEular, System.Math.Clamp(t, 0, 1)));

    private static Vector3 OnArc(Vector3 from, Vector3 to, float t)
    {
        float fromLength = from.Length();
        float toLength = to.Length();
        if (fromLength < 1e-6f || toLength < 1e-6f)
        {
            return Vector3.Lerp(from, to, t);
        }

        Vector3 start = from / fromLength;
        Vector3 end = to / toLength;
        float angle = MathF.Acos(System.Math.Clamp(Vector3.Dot(start, end), -1, 1));
        float sine = MathF.Sin(angle);
        if (sine < 1e-5f)
        {
            return Vector3.Lerp(from, to, t);
        }

        Vector3 direction = ((start * MathF.Sin((1 - t) * angle)) + (end * MathF.Sin(t * angle))) / sine;
        return direction * (fromLength + ((toLength - fromLength) * t));
    }
}
