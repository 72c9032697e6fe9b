/*
 * Treats the ground between two places, given in degrees, as flat: it scales both differences by
 * the ellipsoid's radii of curvature at their middle latitude and joins them by Pythagoras.
 */
namespace Fwk.Math;

/// <summary>Distances on the globe.</summary>
public static class MapMath
{
    private const double EquatorRadius = 6378137.0;
    private const double EccentricitySquared = 0.00669437999019758;
    /// <summary>
    /// EquatorRadius * (1 - EccentricitySquared), so the three constants must change together.
    /// </summary>
    private const double MeridianFactor = 6335439.32729246;

    /// <summary>Metres between two places by Hubeny's formula, which is for short distances.</summary>
    public static double CalculateDistanceHubeny(Vector2d location0, Vector2d location1)
    {
        double middle = (location0.x + location1.x) * Mathd.PI / 180 * 0.5;
        double sine = Mathd.Sin(middle);
        double w = System.Math.Sqrt(1 - (EccentricitySquared * sine * sine));
        double primeVertical = EquatorRadius / w;
        double meridian = MeridianFactor / (w * w * w);
        double dy = (location0.x - location1.x) * Mathd.PI / 180 * meridian;
        // Circles of latitude shrink towards the poles; at 60 degrees the cosine halves this part.
        double dx = (location0.y - location1.y) * Mathd.PI / 180 * primeVertical * System.Math.Cos(middle);
        return System.Math.Sqrt((dx * dx) + (dy * dy));
    }
}
