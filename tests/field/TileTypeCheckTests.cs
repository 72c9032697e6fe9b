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
        Assert.Equal(source, GetTileSourceType(new Vector2d(latitude, longitude)));
    }
}
