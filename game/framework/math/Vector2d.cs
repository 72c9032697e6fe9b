using System.Numerics;

namespace Fwk.Math;

/// <summary>Two numbers of double precision; of a place on the map x is the latitude, y the longitude.</summary>
public record struct Vector2d(double x, double y)
{
    public Vector2d(Vector2 vector)
        : this(vector.X, vector.Y)
    {
    }

    public static Vector2d zero => default;

    public static Vector2d operator +(Vector2d a, Vector2d b) => new(a.x + b.x, a.y + b.y);

    public static Vector2d operator -(Vector2d a, Vector2d b) => new(a.x - b.x, a.y - b.y);

    public static Vector2d operator *(Vector2d v, double d) => new(v.x * d, v.y * d);

    public static Vector2d operator *(double d, Vector2d v) => v * d;

    public static Vector2d operator /(Vector2d v, double d) => new(v.x / d, v.y / d);

    /// <summary>The lower left corner of a box around both.</summary>
    public static Vector2d Min(Vector2d a, Vector2d b) => new(Mathd.Min(a.x, b.x), Mathd.Min(a.y, b.y));

    /// <summary>The upper right corner of a box around both.</summary>
    public static Vector2d Max(Vector2d a, Vector2d b) => new(Mathd.Max(a.x, b.x), Mathd.Max(a.y, b.y));
}
