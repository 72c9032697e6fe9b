/*
 * Checks the conversions between latitude and longitude, game space, the square world map and tile
 * pixels against known numbers. Most cases convert a place, compare the result, then convert it
 * back, so an error in either direction shows. The methods under test are static and the tests
 * share nothing but a constant centre.
 */
using System.Numerics;
using App.Field;
using Fwk.Math;
using Xunit;

namespace Tests;

/// <summary>Places on the globe, in the game and on the map's tiles.</summary>
public sealed class ConvertTests
{
    private static readonly Vector2d s_Center = new(35, 139);

    [Theory]
    [InlineData(35, 139, 0, 0)]
    [InlineData(35, 140, 91022.22, 0)]
    [InlineData(35.001, 139, 0, 111.11829)]
    [InlineData(34.999, 138.999, -91.022, -111.117)]
    public void PlacesStandEastAndNorthOfTheCentreAndLeadBack(double latitude, double longitude, float x, float z)
    {
        // Longitude becomes X and latitude becomes Z, both counted from the centre: a thousandth
        // of a degree north gives Z of about 111.
        Vector3 position = Convert.CalculateWorldPosition(s_Center, new Vector2d(latitude, longitude));
        Assert.Equal(x, position.X, 0.01f);
        Assert.Equal(z, position.Z, 0.01f);
        Vector2d back = Convert.WorldPositionToLocation(s_Center, position);
        Assert.Equal(latitude, back.x, 1e-7);
        Assert.Equal(longitude, back.y, 1e-7);
    }

    [Theory]
    [InlineData(0, 0, 128, 128)]
    [InlineData(89, -180, 0, 0)]
    [InlineData(-85.0511287798066, 180, 256, 256)]
    public void TheMapIsASquareThatEndsShortOfThePoles(double latitude, double longitude, double x, double y)
    {
        Vector2d world = Convert.Location2WorldCoord(new Vector2d(latitude, longitude));
        Assert.Equal(x, world.x, 1e-6);
        Assert.Equal(y, world.y, 1e-6);
        Vector2d back = Convert.WorldCoord2Location(world);
        // Latitude is clamped on the way in, so 89 lands on the top edge, y = 0, and comes back as
        // 85.0511.
        Assert.Equal(double.Clamp(latitude, -85.0511287798066, 85.0511287798066), back.x, 1e-6);
        Assert.Equal(longitude, back.y, 1e-6);
    }

    [Fact]
    public void PixelsLieInTilesAndTilesBeginInTheNorthWest()
    {
        Assert.Equal(new Point(0, 1), Convert.PixelCoord2TileCoord(new Vector2d(255.9, 256)));
        // Tiles are found by rounding down: -1 / 256 gives tile -1, where cutting off the fraction
        // would give 0.
        Assert.Equal(new Point(-1, 0), Convert.PixelCoord2TileCoord(new Vector2d(-1, 0)));
        Assert.Equal(new Point(-1, 0), Convert.PixelCoord2TileInnerCoord(new Vector2d(-1, 0)));

        Vector2d corner = Convert.TileCoord2Location(new TileCoord(29106, 12917, 15));
        Vector2d pixel = Convert.Location2PixelCoord(corner, 15);
        Assert.Equal(29106 * 256, pixel.x, 1e-4);
        Assert.Equal(12917 * 256, pixel.y, 1e-4);
        Assert.Equal(corner.x, Convert.PixelCoord2Location(pixel, 15).x, 1e-9);
    }
}
