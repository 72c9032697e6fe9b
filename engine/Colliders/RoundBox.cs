using System;
using System.Numerics;

namespace Engine;

/// <summary>A turned box in the world with something round about it: without a size it is a ball, with a height only a capsule, without the round a box.</summary>
internal readonly struct RoundBox(Vector3 center, Quaternion rotation, Vector3 half, float radius)
{
    /// <summary>After so many steps two bodies are as good as touching, or not.</summary>
    private const int MostSteps = 100;

    public (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            Vector3 reach = Vector3.Abs(Vector3.Transform(new Vector3(half.X, 0, 0), rotation))
                + Vector3.Abs(Vector3.Transform(new Vector3(0, half.Y, 0), rotation))
                + Vector3.Abs(Vector3.Transform(new Vector3(0, 0, half.Z), rotation))
                + new Vector3(radius);
            return (center - reach, center + reach);
        }
    }

    /// <summary>How far a ray goes until it enters a box, a ball or a capsule; not a number when it doesn't.</summary>
    public float Hit(Vector3 origin, Vector3 direction)
    {
        Quaternion back = Quaternion.Conjugate(rotation);
        Vector3 from = Vector3.Transform(origin - center, back);
        Vector3 way = Vector3.Transform(direction, back);
        if (radius > 0)
        {
            return HitCapsule(from, way);
        }

        (float enter, float leave) = Cross(from, Vector3.One / way, -half, half);
        return enter >= 0 && enter <= leave ? enter : float.NaN;
    }

    /// <summary>Where a ray enters and leaves a box along the axes; it doesn't cross it when it would leave before it enters.</summary>
    /// <param name="from">Where the ray starts.</param>
    /// <param name="pace">One, divided by its direction.</param>
    /// <param name="min">One corner of the box.</param>
    /// <param name="max">The corner across.</param>
    public static (float Enter, float Leave) Cross(Vector3 from, Vector3 pace, Vector3 min, Vector3 max)
    {
        Vector3 a = (min - from) * pace;
        Vector3 b = (max - from) * pace;
        Vector3 enter = Vector3.Min(a, b);
        Vector3 leave = Vector3.Max(a, b);
        return (MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z)), MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)));
    }

    /// <summary>Whether they have any point in common: goes from one to the nearest point of the other and back, until they meet or there is a gap between them.</summary>
    public bool Meets(in RoundBox other)
    {
        float reach = radius + other.Radius;
        Vector3 here = center;
        Vector3 last = center;
        for (int i = 0; i < MostSteps; i++)
        {
            // The further it goes the same way, the larger its steps get.
            Vector3 there = other.FindNearest(here + ((here - last) * i / (i + 3)));
            last = here;
            here = FindNearest(there);
            float distance = Vector3.Distance(here, there);
            if (distance <= reach + 1e-3f)
            {
                return true;
            }

            Vector3 way = (here - there) / distance;
            if (Vector3.Dot(center - other.Center, way) - GetExtent(way) - other.GetExtent(way) > reach)
            {
                return false;
            }
        }

        return false;
    }

    private Vector3 Center => center;

    private float Radius => radius;

    /// <summary>How far its inner box reaches from the middle in a direction.</summary>
    private float GetExtent(Vector3 way) => Vector3.Dot(Vector3.Abs(Vector3.Transform(way, Quaternion.Conjugate(rotation))), half);

    /// <summary>The point of its inner box that is nearest to another.</summary>
    private Vector3 FindNearest(Vector3 point)
    {
        Vector3 local = Vector3.Transform(point - center, Quaternion.Conjugate(rotation));
        return center + Vector3.Transform(Vector3.Clamp(local, -half, half), rotation);
    }

    private float HitCapsule(Vector3 from, Vector3 way)
    {
        // First the roll without an end, then the ball at the end that the ray comes to.
        float a = (way.X * way.X) + (way.Z * way.Z);
        float b = (from.X * way.X) + (from.Z * way.Z);
        float c = (from.X * from.X) + (from.Z * from.Z) - (radius * radius);
        float end = way.Y < 0 ? half.Y : -half.Y;
        if (a > 1e-9f)
        {
            float distance = (-b - MathF.Sqrt((b * b) - (a * c))) / a;
            float height = from.Y + (distance * way.Y);
            if (!(MathF.Abs(height) > half.Y))
            {
                return distance >= 0 ? distance : float.NaN;
            }

            end = height > 0 ? half.Y : -half.Y;
        }

        Vector3 away = from - new Vector3(0, end, 0);
        float along = Vector3.Dot(away, way);
        float entered = -along - MathF.Sqrt((along * along) - away.LengthSquared() + (radius * radius));
        return entered >= 0 ? entered : float.NaN;
    }
}
