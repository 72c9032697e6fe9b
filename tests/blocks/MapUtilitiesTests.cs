/*
 * Checks the geometry behind the lines and grounds of a tile: which edges get a line, how far a
 * joint reaches, which way an angle turns and how a polygon is cut into triangles. The functions
 * are static and are called directly, so no engine is started. Small shapes are compared corner by
 * corner, while the large star is judged by its number of triangles and, through Area, by the
 * surface they cover.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Field.Maps;
using Engine;
using Fwk.Math;
using Xunit;

namespace Tests;

/// <summary>Which edges of a tile's blocks are drawn, and how wide.</summary>
public sealed class MapUtilitiesTests
{
    private static readonly Rect s_Tile = new(0, 0, 1000, 1000);

    /// <summary>
    /// Equal flags on both corners, not all zero, mean no line. Where the first corner has a flag
    /// on both axes and the second shares just one, the place decides: x of 10 and 20 gives a line,
    /// while -500 for both, half the tile's width west of its middle, gives none.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0, 10, 20, true)]
    [InlineData(0, 2, 0, 2, 10, 20, false)]
    [InlineData(1, 0, 1, 0, 10, 20, false)]
    [InlineData(1, 0, 2, 0, 10, 20, true)]
    [InlineData(1, 2, 1, 0, 10, 20, true)]
    [InlineData(1, 2, 1, 0, -500, -500, false)]
    public void EdgesWhereATileEndsAreNoBlocks(int cx, int cy, int nx, int ny, float firstX, float secondX, bool isLine) =>
        Assert.Equal(isLine, MapUtilities.IsLine(cx, cy, nx, ny, new Vector3(firstX, 0, 3), new Vector3(secondX, 0, 40), s_Tile));

    /// <summary>
    /// A joint grows with 1 / cos(half the turn): 1 straight on, 1.4142 at 90 degrees. At 150 that
    /// would be 3.86 and is held at 2; a full turn back gives 0.
    /// </summary>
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

    /// <summary>
    /// Radians go in, degrees come out. From 3 to -3 is -6, plus a whole turn 0.2832, which is
    /// 16.225 degrees.
    /// </summary>
    [Theory]
    [InlineData(0, MathF.PI, 180)]
    [InlineData(MathF.PI, 0, 180)]
    [InlineData(3, -3, 16.225f)]
    [InlineData(-3, 3, -16.225f)]
    public void AnglesGoTheShortWay(float from, float to, float expected) => Assert.Equal(expected, MapUtilities.DeltaAngleRad(from, to), 2);

    /// <summary>Each triangle is three places among the corners.</summary>
    [Theory]
    [InlineData("0 0, 5 5, 0 3", "0 2 1")]
    [InlineData("0 0, 1 0, 1 1, 0 1", "1 3 2 0 3 1")]
    [InlineData("0 0, 4 0, 4 4, 1 1", "1 3 2 0 3 1")]
    [InlineData("0 0, 5 0, 5 0.001, 0 1", "0 0 0 0 0 0")]
    public void APolygonIsCutFromItsFarthestCornerOn(string corners, string triangles) => Assert.Equal(triangles, string.Join(' ', MapUtilities.Polygonizer(
        [.. corners.Split(", ").Select(static corner => Array.ConvertAll(corner.Split(' '), static number => double.Parse(number, CultureInfo.InvariantCulture))).Select(static corner => new Vector2d(corner[0], corner[1]))])));

    [Theory]
    [InlineData(40, false, 38)]
    [InlineData(40, true, 38)]
    [InlineData(400, false, 300)]
    public void AStarIsCutWhicheverWayItRuns(int corners, bool isReversed, int expected)
    {
        Vector2d[] star = [.. Enumerable.Range(0, corners).Select(i => (i % 2 == 0 ? 1000 : 500) * new Vector2d(Math.Cos(i * Math.Tau / corners), Math.Sin(i * Math.Tau / corners)))];
        if (isReversed)
        {
            Array.Reverse(star);
        }

        // Triangles that name a corner twice cover nothing and are dropped before counting.
        int[][] triangles = [.. MapUtilities.Polygonizer(star).Chunk(3).Where(static triangle => triangle.Distinct().Count() == 3)];
        Assert.Equal(expected, triangles.Length);
        // A whole cut has two triangles fewer than corners. With 400 corners it ends at 300, not
        // 398, so the surfaces cannot be compared.
        if (expected == corners - 2)
        {
            // The minus is there because the triangles run against the ring, whichever way that
            // runs.
            Assert.Equal(Area(star), -triangles.Sum(triangle => Area([.. triangle.Select(corner => star[corner])])), 3);
        }
    }

    private static double Area(Vector2d[] ring) => Enumerable.Range(0, ring.Length).Sum(i => (ring[i].x * ring[(i + 1) % ring.Length].y) - (ring[i].y * ring[(i + 1) % ring.Length].x)) / 2;
}
