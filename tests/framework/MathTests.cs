/*
 * Checks scalar, angle and distance helpers and the two-dimensional double vector, mostly at the
 * edges where rounding, sign or a zero length decides the result. The cases are plain numbers and
 * need no engine. The spring test is the only one that carries state, its place and velocity, from
 * call to call.
 */
using System;
using System.Numerics;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class MathTests
{
    /// <summary>
    /// Cutting goes toward zero: ordinary rounding would turn 1.99 into 2 and -1.99 into -2.
    /// </summary>
    [Theory]
    [InlineData(1.99, 1, 1.9)]
    [InlineData(-1.99, 1, -1.9)]
    [InlineData(2.0, 0, 2)]
    public void ARoundedNumberIsCut(double value, int digits, double expected) => Assert.Equal(expected, Mathd.Round(value, digits));

    /// <summary>
    /// The result lies above -180 and up to 180, so exactly half a turn comes out positive from
    /// either side.
    /// </summary>
    [Theory]
    [InlineData(10, 350, -20)]
    [InlineData(350, 10, 20)]
    [InlineData(0, 180, 180)]
    [InlineData(0, 540, 180)]
    [InlineData(0, -180, 180)]
    public void ATurnTakesTheShorterWay(double current, double target, double expected) => Assert.Equal(expected, Mathd.DeltaAngle(current, target));

    /// <summary>
    /// 350.4 less one turn is -9.6 and comes back as -10, while 170.5 is already within half a turn
    /// of 0 and keeps its fraction. -700 needs three turns, -700 + 1080 = 380, to lie next to 350.
    /// </summary>
    [Theory]
    [InlineData(350.4f, -5, -10)]
    [InlineData(170.5f, 0, 170.5f)]
    [InlineData(-700, 350, 380)]
    [InlineData(5, 1090, 1085)]
    public void AnAngleMovesByWholeTurnsNextToAnother(float from, float to, float expected)
    {
        Assert.Equal(expected, AngleUtilities.CorrectAngle(from, to));
        Assert.Equal(new Vector2(expected, 0), AngleUtilities.CorrectAngle(new Vector2(from, 0), new Vector2(to, 0)));
    }

    /// <summary>
    /// The turns are rounded down, not toward zero: -1 is -1 * 360 + 359, where C# division would
    /// give 0 and a rest of -1.
    /// </summary>
    [Theory]
    [InlineData(-1, -1, 359)]
    [InlineData(-360, -1, 0)]
    [InlineData(725, 2, 5)]
    public void AnAngleIsTurnsAndARestThatIsNotNegative(int angle, int turns, int rest)
    {
        AngleUtilities.CorrectAngle(out int d, out int r, angle);
        Assert.Equal((turns, rest), (d, r));
    }

    [Fact]
    public void DistancesAreMetresOnTheGlobe()
    {
        Vector2d tokyo = new(35.681236, 139.767125);
        Vector2d osaka = new(34.702485, 135.495951);
        Assert.Equal(0, MapMath.CalculateDistanceHubeny(tokyo, tokyo));
        // x is the latitude and y the longitude. One degree along the equator is the globe's
        // larger radius times π / 180, about 111 319 metres.
        Assert.Equal(6378137.0 * Mathd.PI / 180, MapMath.CalculateDistanceHubeny(default, new(0, 1)), 1e-6);
        Assert.Equal(403_000, MapMath.CalculateDistanceHubeny(tokyo, osaka), 1_000.0);
        Assert.Equal(MapMath.CalculateDistanceHubeny(osaka, tokyo), MapMath.CalculateDistanceHubeny(tokyo, osaka), 1e-6);
    }

    [Fact]
    public void VectorsAreComparedExactly()
    {
        // 1.0000001f is the very next float after 1, so the smallest possible difference already
        // counts.
        Assert.False(VectorExtensions.Compare(1, 1.0000001f));
        Assert.True(new Vector3(1, -2, 300).EqualsField(new Vector3(1, -2, 300)));
        Assert.False(new Vector4(0, 0, 0, 1e-30f).IsZero());
    }

    /// <summary>
    /// The cases hold the edges: a vector as short as 0.000001 normalizes to zero, a fraction of 7
    /// stops at the end, projecting on a zero vector gives zero, and MoveTowards does not pass its
    /// target. Exclude takes the direction first and removes that part from its second argument.
    /// </summary>
    [Fact]
    public void PlacesMoveAndTurnAsVectorsDo()
    {
        (Vector2d Made, Vector2d Expected)[] cases =
        [
            (Vector2d.Normalize(new(0.000001, 0)), new(0, 0)),
            (Vector2d.Normalize(new(-3, 4)), new(-0.6, 0.8)),
            (Vector2d.Lerp(new(2, 2), new(4, 6), 0.25), new(2.5, 3)),
            (Vector2d.Lerp(new(2, 2), new(4, 6), 7), new(4, 6)),
            (Vector2d.Reflect(new(1, -2), new(0, 1)), new(1, 2)),
            (Vector2d.Project(new(2, 3), new(10, 0)), new(2, 0)),
            (Vector2d.Project(new(2, 3), Vector2d.zero), new(0, 0)),
            (Vector2d.Exclude(new(10, 0), new(2, 3)), new(0, 3)),
            (Vector2d.ClampMagnitude(new(6, 8), 5), new(3, 4)),
            (Vector2d.ClampMagnitude(new(3, 4), 5), new(3, 4)),
            (Vector2d.MoveTowards(new(1, 1), new(4, 5), 2.5), new(2.5, 3)),
            (Vector2d.MoveTowards(new(1, 1), new(4, 5), 9), new(4, 5)),
            (Vector2d.MoveTowards(new(1, 1), new(1, 1), 0), new(1, 1)),
            (Vector2d.Scale(-Vector2d.one, new(2, 3)), new(-2, -3)),
        ];
        // Comparing by distance leaves room for the last digits that double arithmetic loses.
        Assert.All(cases, one => Assert.Equal(0, Vector2d.Distance(one.Expected, one.Made), 1e-12));
        Assert.Equal([90, 180, 45], Array.ConvertAll([Vector2d.up, Vector2d.left, new(9, 9)], to => System.Math.Round(Vector2d.Angle(Vector2d.right * 5, to), 4)));
    }

    [Fact]
    public void ADampedSpringComesToRestAtItsTarget()
    {
        // Such a spring, let go at 0, is at 10 - 10 (1 + wt) / e^wt, where w is 2 / smoothTime.
        Vector2d velocity = default;
        // With w = 2 and t = 0.5 the product wt is 1, so the place is 10 - 20 / e, about 2.64, and
        // the speed 20 / e, about 7.36. The tolerance of 0.02 allows for an approximated
        // exponential.
        Vector2d place = Vector2d.SmoothDamp(default, new(10, 0), ref velocity, 1, double.PositiveInfinity, 0.5);
        Assert.Equal(10 - (20 / System.Math.E), place.x, 0.02);
        Assert.Equal(20 / System.Math.E, velocity.x, 0.02);

        double furthest = 0;
        for (int i = 0; i < 500; i++)
        {
            place = Vector2d.SmoothDamp(place, new(10, 0), ref velocity, 1, 3, 0.02);
            // The end place alone would hide an overshoot that had swung back, so the furthest
            // point of these ten seconds is kept.
            furthest = System.Math.Max(furthest, place.x);
        }

        Assert.Equal((10, 0), (System.Math.Round(furthest, 5), System.Math.Round(velocity.x, 5)));
    }
}
