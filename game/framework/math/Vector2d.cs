using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>Two numbers of double precision; of a place on the map x is the latitude, y the longitude.</summary>
public record struct Vector2d(double x, double y)
{
    /// <summary>A vector that is no longer has no direction.</summary>
    public const float kEpsilon = 1e-5f;

    public Vector2d(Vector2 vector)
        : this(vector.X, vector.Y)
    {
    }

    public static Vector2d zero => default;

    public static Vector2d one => new(1, 1);

    public static Vector2d up => new(0, 1);

    public static Vector2d down => new(0, -1);

    public static Vector2d left => new(-1, 0);

    public static Vector2d right => new(1, 0);

    public readonly double magnitude => System.Math.Sqrt(sqrMagnitude);

    public readonly double sqrMagnitude => Dot(this, this);

    /// <summary>The same direction with the length 1, or zero when there is none.</summary>
    public readonly Vector2d normalized => Normalize(this);

    public double this[int index]
    {
        readonly get => index switch
        {
            0 => x,
            1 => y,
            _ => throw new IndexOutOfRangeException("Invalid Vector2d index!"),
        };
        set => (x, y) = index switch
        {
            0 => (value, y),
            1 => (x, value),
            _ => throw new IndexOutOfRangeException("Invalid Vector2d index!"),
        };
    }

    public static Vector2d operator +(Vector2d a, Vector2d b) => new(a.x + b.x, a.y + b.y);

    public static Vector2d operator -(Vector2d a, Vector2d b) => new(a.x - b.x, a.y - b.y);

    public static Vector2d operator -(Vector2d v) => new(-v.x, -v.y);

    public static Vector2d operator *(Vector2d v, double d) => new(v.x * d, v.y * d);

    public static Vector2d operator *(double d, Vector2d v) => v * d;

    public static Vector2d operator /(Vector2d v, double d) => new(v.x / d, v.y / d);

    /// <summary>The lower left corner of a box around both.</summary>
    public static Vector2d Min(Vector2d a, Vector2d b) => new(Mathd.Min(a.x, b.x), Mathd.Min(a.y, b.y));

    /// <summary>The upper right corner of a box around both.</summary>
    public static Vector2d Max(Vector2d a, Vector2d b) => new(Mathd.Max(a.x, b.x), Mathd.Max(a.y, b.y));

    public static Vector2d Scale(Vector2d a, Vector2d b) => new(a.x * b.x, a.y * b.y);

    public static Vector2d Lerp(Vector2d from, Vector2d to, double t) => from + ((to - from) * Mathd.Clamp(t, 0, 1));

    public static double Magnitude(Vector2d v) => v.magnitude;

    public static double SqrMagnitude(Vector2d v) => v.sqrMagnitude;

    public static Vector2d Normalize(Vector2d v) => v.magnitude > kEpsilon ? v / v.magnitude : zero;

    public static double Dot(Vector2d a, Vector2d b) => (a.x * b.x) + (a.y * b.y);

    public static double Distance(Vector2d a, Vector2d b) => (a - b).magnitude;

    /// <summary>Degrees between two directions, from 0 to 180.</summary>
    public static double Angle(Vector2d from, Vector2d to) =>
        System.Math.Acos(Mathd.Clamp(Dot(from.normalized, to.normalized), -1, 1)) * 57.29578;

    /// <summary>Where a direction goes that meets a wall with this normal.</summary>
    public static Vector2d Reflect(Vector2d direction, Vector2d normal) => direction - (2 * Dot(normal, direction) * normal);

    /// <summary>The part of a vector that goes along another.</summary>
    public static Vector2d Project(Vector2d v, Vector2d n) => n.sqrMagnitude < Mathd.Epsilon ? zero : n * Dot(v, n) / n.sqrMagnitude;

    /// <summary>The part of a vector that goes across another.</summary>
    public static Vector2d Exclude(Vector2d excludeThis, Vector2d fromThat) => fromThat - Project(fromThat, excludeThis);

    public static Vector2d ClampMagnitude(Vector2d v, double maxLength) => v.sqrMagnitude <= maxLength * maxLength ? v : v.normalized * maxLength;

    /// <summary>A step towards a place, and never past it.</summary>
    public static Vector2d MoveTowards(Vector2d current, Vector2d target, double maxDistanceDelta)
    {
        double rest = Distance(current, target);
        return rest <= maxDistanceDelta || rest == 0 ? target : current + ((target - current) / rest * maxDistanceDelta);
    }

    /// <summary>A step of a spring that goes to a place without swinging past it.</summary>
    /// <param name="current">Where it is.</param>
    /// <param name="target">Where it goes.</param>
    /// <param name="velocity">Its own, from one step to the next.</param>
    /// <param name="smoothTime">About how long it takes.</param>
    /// <param name="maxSpeed">Holds it back where the way is long.</param>
    /// <param name="deltaTime">Since the last step.</param>
    public static Vector2d SmoothDamp(Vector2d current, Vector2d target, ref Vector2d velocity, double smoothTime, double maxSpeed, double deltaTime)
    {
        smoothTime = Mathd.Max(smoothTime, 0.0001);
        double stiffness = 2 / smoothTime;
        double x = stiffness * deltaTime;
        double decay = 1 / (1 + x + (0.48f * x * x) + (0.235f * x * x * x));
        Vector2d away = ClampMagnitude(current - target, maxSpeed * smoothTime);
        Vector2d change = (velocity + (stiffness * away)) * deltaTime;
        Vector2d next = current - away + ((away + change) * decay);
        if (Dot(target - current, next - target) > 0)
        {
            velocity = zero;
            return target;
        }

        velocity = (velocity - (stiffness * change)) * decay;
        return next;
    }

    public void Set(double x, double y) => (this.x, this.y) = (x, y);

    public void Scale(Vector2d v) => this = Scale(this, v);

    public void Normalize() => this = normalized;

    public override readonly int GetHashCode() => x.GetHashCode() ^ (y.GetHashCode() << 2);

    public override readonly string ToString() => $"({x}, {y})";
}
