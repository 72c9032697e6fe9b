namespace Fwk.Math;

/// <summary>Two numbers of double precision; of a place on the map x is the latitude, y the longitude.</summary>
public record struct Vector2d(double x, double y)
{
    public static Vector2d zero => default;
}
