using System;
using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field;

/// <summary>The part of the world that has a map, and how much of it a camera high above sees.</summary>
internal static class MapArea
{
    /// <summary>Degrees by which the view stays inside.</summary>
    private const float kPushMargin = 2;

    private static readonly Vector2d m_kLatLngMinSH = new(14.2f + kPushMargin, 105.8f + kPushMargin);
    private static readonly Vector2d m_kLatLngMaxSH = new(56.7f - kPushMargin, 167.0f - kPushMargin);

    /// <summary>By how many degrees a view has to move so that it shows nothing else; one that sees too much is pushed from both sides.</summary>
    /// <param name="camera">Sees the ground at a height of zero.</param>
    /// <param name="looked">The point of the field that lies at zero.</param>
    /// <param name="scale">How small the field is drawn.</param>
    /// <param name="center">The place of the field's own zero.</param>
    public static Vector2d FindWayBack(Camera camera, Vector3 looked, float scale, Vector2d center)
    {
        Vector2d min = new(double.MaxValue, double.MaxValue);
        Vector2d max = -1 * min;
        Vector2 size = camera.PixelSize;
        foreach (Vector2 corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, new(size.X, 0), size, new(0, size.Y)])
        {
            Vector3 near = camera.ScreenToWorld(new Vector3(corner, camera.Near));
            Vector3 far = camera.ScreenToWorld(new Vector3(corner, camera.Far));
            Vector3 ground = near + ((far - near) * (-near.Y / (far.Y - near.Y)));
            Vector2d location = Convert.WorldPositionToLocation(center, (ground / scale) + looked);
            min = Vector2d.Min(min, location);
            max = Vector2d.Max(max, location);
        }

        return new Vector2d(
            FindWayBack(min.x, max.x, m_kLatLngMinSH.x, m_kLatLngMaxSH.x),
            FindWayBack(min.y, max.y, m_kLatLngMinSH.y, m_kLatLngMaxSH.y));
    }

    private static double FindWayBack(double low, double high, double min, double max)
    {
        const double Least = 0.00001;
        double up = Mathd.DeltaAngle(low, min);
        double down = Mathd.DeltaAngle(high, max);
        return (up > Least ? up : 0) + (down < -Least ? down : 0);
    }
}
