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

    public static Quaternion SpringLerp(Quaternion from, Quaternion to, float strength, float deltaTime) =>
        Quaternion.Slerp(from, to, SpringLerp(strength, deltaTime));

    /// <summary>Never past either end.</summary>
    public static float Lerp(float a, float b, float t) => float.Lerp(a, b, System.Math.Clamp(t, 0, 1));

    /// <summary>Each direction by its own share.</summary>
    public static Vector2 Lerp(Vector2 a, Vector2 b, Vector2 t) => a + ((b - a) * Vector2.Clamp(t, Vector2.Zero, Vector2.One));

    /// <summary>Each direction by its own share.</summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, Vector3 t) => a + ((b - a) * Vector3.Clamp(t, Vector3.Zero, Vector3.One));

    /// <summary>Turns on by a share of the angles in degrees, about z, then y, then x. More than all of them goes on as well.</summary>
    public static Quaternion Lerp(Quaternion from, Vector3 toEular, float t) =>
        from * Rotations.AngleAxis(toEular.X * t, Vector3.UnitX) * Rotations.AngleAxis(toEular.Y * t, Vector3.UnitY) * Rotations.AngleAxis(toEular.Z * t, Vector3.UnitZ);

    /// <summary>The rotation of angles in degrees that lie between two others in a straight line.</summary>
    public static Quaternion Lerp(Vector3 fromEular, Vector3 toEular, float t) =>
        Rotations.Euler(Vector3.Lerp(fromEular, toEular, System.Math.Clamp(t, 0, 1)));

    /// <summary>The rotation of angles in degrees that lie between two others on an arc, their length in a straight line.</summary>
    public static Quaternion Slerp(Vector3 fromEular, Vector3 toEular, float t) =>
        Rotations.Euler(OnArc(fromEular, toEular, System.Math.Clamp(t, 0, 1)));

    /// <summary>A point of the smooth curve through four others: from the second, where u is 0, to the third, where it is 1.</summary>
    public static Vector3 CatmullRom(Vector3 p1, Vector3 p2, Vector3 p3, Vector3 p4, float u)
    {
        float square = u * u;
        float cube = square * u;
        return (p1 * ((-0.5f * cube) + square - (0.5f * u)))
            + (p2 * ((1.5f * cube) - (2.5f * square) + 1))
            + (p3 * ((-1.5f * cube) + (2 * square) + (0.5f * u)))
            + (p4 * ((0.5f * cube) - (0.5f * square)));
    }

    /// <inheritdoc cref="CatmullRom(Vector3, Vector3, Vector3, Vector3, float)"/>
    public static Vector2 CatmullRom(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4, float u) =>
        CatmullRom(new Vector3(p1, 0), new Vector3(p2, 0), new Vector3(p3, 0), new Vector3(p4, 0), u).AsVector2();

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
