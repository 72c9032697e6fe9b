/*
 * Checks that Revolution.Bend rounds blunt corners by adding points between them, leaves right
 * angles sharp and returns the same array when there is nothing to divide.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Outlines whose corners are rounded off.</summary>
public sealed class LatheTests
{
    [Fact]
    public void ABentOutlineIsRoundWhereItIsBluntAndKeepsItsEdges()
    {
        // Seven points on a half circle; both ends get an exact 0, which the sine of pi misses
        // slightly in floating point.
        Vector2[] ball = [.. Enumerable.Range(0, 7).Select(static i => new Vector2(i % 6 == 0 ? 0 : MathF.Sin(i * MathF.PI / 6), -MathF.Cos(i * MathF.PI / 6)))];
        Vector2[] bent = Revolution.Bend(ball, 3);
        // Six edges in three parts each give 18 points, plus the last one; the old corners stay at
        // every third index.
        Assert.Equal(19, bent.Length);
        Assert.All(bent, static place => Assert.Equal(1, place.Length(), 0.012f));
        Assert.All(ball, (corner, i) => Assert.True(Vector2.Distance(corner, bent[i * 3]) < 1e-5f));

        Vector2[] tin = [new(0, 0), new(2, 0), new(2, 3), new(0, 3)];
        Assert.All(Revolution.Bend(tin, 3), static place => Assert.True(MathF.Abs(place.X - 2) < 1e-5f || place.Y < 1e-5f || place.Y > 3 - 1e-5f));
        Assert.Same(tin, Revolution.Bend(tin, 1));
    }
}
