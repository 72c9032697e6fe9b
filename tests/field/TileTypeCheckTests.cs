/*
 * Checks the geometry that tells home from abroad: the kind of a place, the way back to the border
 * and the triangle test beneath such questions. The outline comes from the master tables, so they
 * are loaded before InitBoundary, and that runs before any lookup. In these vectors x is the
 * latitude and y the longitude.
 */
using Fwk.Math;
using Xunit;
using static App.Field.Maps.TileTypeCheck;

namespace Tests;

/// <summary>The country's outline, as the master tables have it.</summary>
public sealed class TileTypeCheckTests : EngineTest
{
    [Theory]
    [InlineData(35.55865, 139.77283, TileSource.Domestic)]
    [InlineData(24, 123, TileSource.Domestic)]
    [InlineData(45.5, 148, TileSource.Domestic)]
    [InlineData(45.5, 125, TileSource.World)]
    [InlineData(25, 148, TileSource.World)]
    [InlineData(0, 0, TileSource.World)]
    public void PlacesLieInTheCountryOrAbroad(double latitude, double longitude, TileSource source)
    {
        MasterTables.Load(Host);
        InitBoundary();
        // The places 45.5, 125 and 25, 148 lie inside the bounding rectangle and yet abroad, so
        // the rectangle alone can't decide.
        Assert.Equal(source, GetTileSourceType(new Vector2d(latitude, longitude)));
    }

    [Theory]
    [InlineData(35.6, 139.7, 35.6, 139.7)]
    [InlineData(0, 139.75261, 33.766476, 139.75261)]
    [InlineData(60, 139.75261, 44.151590, 139.75261)]
    [InlineData(35.684914, 100, 35.684914, 130.968053)]
    [InlineData(35.684914, -170, 35.684914, 141.98615)]
    public void WhoIsAbroadIsBroughtToTheBorder(double latitude, double longitude, double expectedLatitude, double expectedLongitude)
    {
        MasterTables.Load(Host);
        InitBoundary();
        Vector2d place = InTheJapaneseTerritory(new Vector2d(latitude, longitude));
        // The errors of latitude and longitude are added, and their sum must stay under 1e-4
        // degrees.
        Assert.Equal((expectedLatitude, expectedLongitude), (place.x, place.y), (a, b) => double.Abs(a.Item1 - b.Item1) + double.Abs(a.Item2 - b.Item2) < 1e-4);
        Assert.Equal((new Vector2d(23.6, 122.4), new Vector2d(46.1, 149.4)), (JapanLatLngBoundaryMin, JapanLatLngBoundaryMax));
    }

    [Theory]
    [InlineData(35.2, 139.2, true)]
    [InlineData(35.9, 139.9, false)]
    [InlineData(34, 139.5, false)]
    public void APlaceIsInATriangleWhicheverWayThatRuns(double latitude, double longitude, bool isIn)
    {
        (Vector2d a, Vector2d b, Vector2d c) = (new(35, 139), new(36, 139), new(35, 140));
        // Both orders of the corners must agree. The first place has shares 0.2 and 0.2, in sum
        // below 1; the second has 0.9 and 0.9, beyond the long side.
        Assert.Equal((isIn, isIn), (IsIn(a, b, c, new Vector2d(latitude, longitude)), IsIn(c, b, a, new Vector2d(latitude, longitude))));
    }
}
