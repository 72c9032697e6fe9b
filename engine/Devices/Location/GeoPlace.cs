using System;
using System.Numerics;

namespace Engine;

/// <summary>A place on the globe in degrees.</summary>
public readonly record struct GeoPlace(double Latitude, double Longitude)
{
    private const double EquatorRadius = 6378137.0;
    private const double EccentricitySquared = 0.00669437999019758;

    /// <summary>Metres in a degree of longitude and of latitude around here.</summary>
    private (double East, double North) Degree
    {
        get
        {
            (double sine, double cosine) = Math.SinCos(Latitude * Math.PI / 180);
            double bulge = 1 - (EccentricitySquared * sine * sine);
            double east = EquatorRadius / Math.Sqrt(bulge);
            return (east * cosine * Math.PI / 180, east * (1 - EccentricitySquared) / bulge * Math.PI / 180);
        }
    }

    /// <summary>The place so many metres to the east (x) and north (y); for steps, not for journeys.</summary>
    public GeoPlace Moved(Vector2 metres)
    {
        (double east, double north) = Degree;
        return new GeoPlace(Latitude + (metres.Y / north), Longitude + (metres.X / east));
    }

    /// <summary>The way to another place, in metres to the east and north.</summary>
    public Vector2 WayTo(GeoPlace other)
    {
        (double east, double north) = new GeoPlace((Latitude + other.Latitude) / 2, 0).Degree;
        return new Vector2((float)((other.Longitude - Longitude) * east), (float)((other.Latitude - Latitude) * north));
    }
}
