using System.Numerics;

namespace Fwk.Math;

public static class Intersection
{
    /// <summary>Finds where two lines meet, ends included. Parallel ones never do.</summary>
    public static bool LineSegments(out Vector2 intersection, Vector2 p0, Vector2 p1, Vector2 q0, Vector2 q1)
    {
        intersection = default;
        Vector2 p = p1 - p0;
        Vector2 q = q1 - q0;
        Vector2 apart = q0 - p0;
        float sine = Cross(p, q);
        float onP = Cross(apart, q) / sine;
        float onQ = Cross(apart, p) / sine;
        if (sine == 0 || onP is < 0 or > 1 || onQ is < 0 or > 1)
        {
            return false;
        }

        intersection = p0 + (p * onP);
        return true;
    }

    /// <summary>The square of the distance in space from a point to the line from a to b.</summary>
    public static float SqrDistancePointSegment(Vector3 p, Vector3 a, Vector3 b)
    {
        Vector3 line = b - a;
        float share = line == Vector3.Zero ? 0 : System.Math.Clamp(Vector3.Dot(p - a, line) / line.LengthSquared(), 0, 1);
        return Vector3.DistanceSquared(p, a + (line * share));
    }

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
