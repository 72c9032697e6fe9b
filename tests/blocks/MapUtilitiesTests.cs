using System;
using System.Numerics;
using App.Field.Maps;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Which edges of a tile's blocks are drawn, and how wide.</summary>
public sealed class MapUtilitiesTests
{
    private static readonly Rect s_Tile = new(0, 0, 1000, 1000);

    [Theory]
    [InlineData(0, 0, 0, 0, 10, 20, true)]
    [InlineData(0, 2, 0, 2, 10, 20, false)]
    [InlineData(1, 0, 1, 0, 10, 20, false)]
    [InlineData(1, 0, 2, 0, 10, 20, true)]
    [InlineData(1, 2, 1, 0, 10, 20, true)]
    [InlineData(1, 2, 1, 0, -500, -500, false)]
    public void EdgesWhereATileEndsAreNoBlocks(int cx, int cy, int nx, int ny, float firstX, float secondX, bool isLine) =>
        Assert.Equal(isLine, MapUtilities.IsLine(cx, cy, nx, ny, new Vector3(firstX, 0, 3), new Vector3(secondX, 0, 40), s_Tile));

    [Theory]
    [InlineData(0, 1)]
    [InlineData(90, 1.4142f)]
    [InlineData(150, 2)]
    [InlineData(180, 0)]
    public void SharpCornersAreCutOff(float degrees, float length)
    {
        (float sine, float cosine) = MathF.SinCos(degrees * MathF.PI / 180);
        Assert.Equal(length * 3, MapUtilities.ClacJointWidth(Vector3.UnitX, new Vector3(cosine, 0, sine), 3).Length(), 2);
    }

    [Theory]
    [InlineData(0, MathF.PI, 180)]
    [InlineData(MathF.PI, 0, 180)]
    [InlineData(3, -3, 16.225f)]
    [InlineData(-3, 3, -16.225f)]
    public void AnglesGoTheShortWay(float from, float to, float expected) => Assert.Equal(expected, MapUtilities.DeltaAngleRad(from, to), 2);
}
