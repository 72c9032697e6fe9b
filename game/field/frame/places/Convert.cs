using System.Numerics;
using Fwk.Math;

namespace App.Field;

/// <summary>
/// From latitude and longitude to where things stand in the game, and to the map's tiles. World coordinates are the map as a square of 256 units;
/// pixels are those of tiles with 256 a side.
/// </summary>
public static class Convert
{
    /// <summary>Units of the game for one pixel of zoom 8, in which offsets from a centre are reckoned.</summary>
    private const int UnitsPerPixel = 500;

    private const double LatitudeLimit = 85.0511287798066;
    private const double TileSize = 256.0;
    private const double PIDiv128 = 0.02454369260617026;
    private const double PIDiv64 = 0.04908738521234052;
    private const double k128DivPI = 40.74366543152521;
    private const double PIDiv180 = 0.017453292519943295;
    private const double k180DivPI = 57.29577951308232;

    /// <summary>Pixels of zoom 8 for a degree of longitude.</summary>
    private const float PixelsPerDegree = 182.04444885253906f;

    /// <summary>Pixels of zoom 8 for one of Mercator's ordinates.</summary>
    private const float PixelsPerOrdinate = 5215.18896484375f;

    /// <summary>Where a place stands in the game while another is its centre: x east, z north, on the ground.</summary>
    public static Vector3 CalculateWorldPosition(Vector2d center, Vector2d location)
    {
        Vector2 offset = Location2WorldCoord(center, location);
        return new Vector3(offset.X * UnitsPerPixel, 0, offset.Y * UnitsPerPixel);
    }

    /// <summary>How far a place lies east and north of another, in pixels of zoom 8.</summary>
    public static Vector2 Location2WorldCoord(Vector2d center, Vector2d location) => new(
        (float)(center.y - location.y) * -PixelsPerDegree,
        (float)(Ordinate(center.x * Mathd.Deg2Rad) - Ordinate(location.x * Mathd.Deg2Rad)) * -PixelsPerOrdinate);

    /// <summary>The place at a point of the game.</summary>
    public static Vector2d WorldPositionToLocation(Vector2d center, Vector3 gameSpacePos) =>
        WorldPositionToLocation(center, new Vector2(gameSpacePos.X, gameSpacePos.Z));

    /// <param name="center">The place that stands at zero.</param>
    /// <param name="gameSpacePos">The point's x and z.</param>
    public static Vector2d WorldPositionToLocation(Vector2d center, Vector2 gameSpacePos) =>
        WorldCoord2Location(center, new Vector2d(gameSpacePos) / UnitsPerPixel);

    /// <summary>The place that lies so many pixels of zoom 8 east and north of another.</summary>
    public static Vector2d WorldCoord2Location(Vector2d center, Vector2d tileCoord)
    {
        double e = Mathd.Exp((tileCoord.y / PixelsPerOrdinate) + Ordinate(center.x * Mathd.Deg2Rad));
        return new Vector2d(Mathd.Asin((e - 1) / (e + 1)) * Mathd.Rad2Deg, center.y + (tileCoord.x / PixelsPerDegree));
    }

    public static Vector2d Location2WorldCoord(Vector2d location)
    {
        double latitude = Mathd.Clamp(location.x, -LatitudeLimit, LatitudeLimit);
        return new Vector2d(
            ((location.y * PIDiv180) + Mathd.PI) * k128DivPI,
            (Ordinate(latitude * PIDiv180) * (-k128DivPI / 2)) + (TileSize / 2));
    }

    public static Vector2d WorldCoord2Location(Vector2d worldCoord)
    {
        double e = Mathd.Exp(((TileSize / 2) - worldCoord.y) * PIDiv64);
        return new Vector2d(Mathd.Asin(Mathd.Clamp((e - 1) / (e + 1), -1, 1)), (worldCoord.x * PIDiv128) - Mathd.PI) * k180DivPI;
    }

    public static Vector2d Location2PixelCoord(Vector2d location, int zoomLevel) => WorldCoord2PixelCoord(Location2WorldCoord(location), zoomLevel);

    public static Vector2d PixelCoord2Location(Vector2d pixelCoord, int zoomLevel) => WorldCoord2Location(PixelCoord2WorldCoord(pixelCoord, zoomLevel));

    public static Vector2d WorldCoord2PixelCoord(Vector2d worldCoord, int zoomLevel) => worldCoord * Mathd.Pow(2, zoomLevel);

    public static Vector2d PixelCoord2WorldCoord(Vector2d pixelCoord, int zoomLevel) => pixelCoord * Mathd.Pow(2, -zoomLevel);

    public static Point PixelCoord2TileCoord(Vector2d pixelCoord) =>
        new(Mathd.FloorToInt(pixelCoord.x / TileSize), Mathd.FloorToInt(pixelCoord.y / TileSize));

    /// <summary>Where a pixel lies in its tile; west and north of the map the numbers are negative.</summary>
    public static Point PixelCoord2TileInnerCoord(Vector2d pixelCoord) =>
        new(Mathd.FloorToInt(pixelCoord.x % TileSize), Mathd.FloorToInt(pixelCoord.y % TileSize));

    /// <summary>The north-west corner of a tile.</summary>
    public static Vector2d TileCoord2PixelCoord(int tileCoordX, int tileCoordY) => new((float)(tileCoordX * 256), (float)(tileCoordY * 256));

    /// <inheritdoc cref="TileCoord2PixelCoord"/>
    public static Vector2d TileCoord2Location(TileCoord tileCoord) => PixelCoord2Location(TileCoord2PixelCoord(tileCoord.x, tileCoord.y), tileCoord.z);

    /// <summary>How far north a latitude lies on Mercator's map.</summary>
    private static double Ordinate(double radians)
    {
        double sine = Mathd.Sin(radians);
        return Mathd.Log((1 + sine) / (1 - sine));
    }
}
