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

    private static float Cross(Vector2 a, Vector2 b) => (a.X * b.Y) - (a.Y * b.X);
}
