/*
 * Checks plane and space geometry, interpolation, a spline and weighted random choice against
 * values that can be worked out by hand. The area tests share one square of two triangles whose
 * corners differ in height, so that a result depending on height would show. Random choice is
 * tested by counting many draws, with limits wide enough for chance.
 */
using System;
using System.Linq;
using System.Numerics;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class GeometryTests : EngineTest
{
    /// <summary>
    /// Seen from above these are the corners (0, 0), (1, 0), (1, 1) and (0, 1) of a unit square.
    /// </summary>
    private static readonly Vector3[] s_Square = [new(0, 7, 0), new(1, 0, 0), new(1, 3, 1), new(0, 0, 1)];
    private static readonly int[] s_Triangles = [0, 3, 2, 0, 2, 1];

    /// <summary>
    /// The first two points lie in different triangles. (0.5, 0) is on the edge and not inside;
    /// (0.5, -0.5) is exactly 0.5 away and not near; (1.4, 1.4) is 0.4 off on both axes but about
    /// 0.57 from the corner.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0.6f, true, true)]
    [InlineData(0.6f, 0.3f, true, true)]
    [InlineData(0.5f, 0, false, true)]
    [InlineData(0.5f, -0.3f, false, true)]
    [InlineData(-0.2f, 0.5f, false, true)]
    [InlineData(0.5f, -0.5f, false, false)]
    [InlineData(1.4f, 1.4f, false, false)]
    public void ABlockHasAnInsideAndAnOutline(float x, float z, bool isInside, bool isNear)
    {
        Vector3 point = new(x, 50, z);
        // Reversing the whole list turns the winding of both triangles. IsInAreaXZ then finds
        // nothing, while IsInMeshXZ accepts either winding.
        int[] reversed = [.. s_Triangles.Reverse()];
        Assert.Equal((isInside, false), (CollisionUtilities.IsInAreaXZ(point, s_Square, s_Triangles), CollisionUtilities.IsInAreaXZ(point, s_Square, reversed)));
        Assert.Equal((isInside, isInside), (CollisionUtilities.IsInMeshXZ(s_Square, s_Triangles, point), CollisionUtilities.IsInMeshXZ(s_Square, reversed, point)));
        Assert.Equal(isNear, CollisionUtilities.IsInAreaOrNear(point, 0.5f, s_Square, s_Triangles));
        Assert.Equal(isInside, CollisionUtilities.IsInAreaOrNear(point, 0, s_Square, s_Triangles));
    }

    /// <summary>
    /// The fourth case has two separate pieces of one line: LineIentersected counts them as
    /// touching, LineSegments does not. The second case meets only at an end point, which counts
    /// for both.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 0, 1, -1, 1, 1, true, true)]
    [InlineData(0, 0, 1, 0, 1, 0, 1, 1, true, true)]
    [InlineData(0, 0, 1, 0, 0, 1, 1, 1, false, false)]
    [InlineData(0, 0, 1, 0, 2, 0, 3, 0, true, false)]
    [InlineData(0, 0, 1, 0, 2, -1, 2, 1, false, false)]
    public void LinesCrossOrTouch(float ax, float ay, float bx, float by, float cx, float cy, float dx, float dy, bool touch, bool meet)
    {
        Assert.Equal(touch, CollisionUtilities.LineIentersected(ax, ay, bx, by, cx, cy, dx, dy));
        Assert.Equal(meet, Intersection.LineSegments(out Vector2 point, new(ax, ay), new(bx, by), new(cx, cy), new(dx, dy)));
        // The meeting cases are laid out to meet at (1, 0); without a meeting the point is left at
        // zero.
        Assert.Equal(meet ? new Vector2(1, 0) : default, point);
    }

    /// <summary>
    /// The height of 5 counts only in space, 25 + 1 = 26. Beyond an end the distance goes to that
    /// end: from x = 4 to x = 1 it is 3, squared 9.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 1, 1, 26)]
    [InlineData(4, 0, 0, 9, 9)]
    [InlineData(-2, 0, 2, 5, 5)]
    public void APointIsNearALineOnTheGroundOrInSpace(float x, float y, float z, float onGround, float inSpace)
    {
        Assert.Equal(onGround, CollisionUtilities.SqrDistancePointSegmentXZ(new(x, y, z), new(-1, 0, 0), new(1, 0, 0)));
        Assert.Equal(inSpace, Intersection.SqrDistancePointSegment(new(x, y, z), new(-1, 0, 0), new(1, 0, 0)));
    }

    [Fact]
    public void ValuesGoFromOneToAnother()
    {
        // A strength of 100 closes a tenth of the gap per millisecond, so after 16 of them 0.9^16
        // is left.
        Assert.Equal(1 - MathF.Pow(0.9f, 16), Interpolate.SpringLerp(100, 0.016f), 1e-6f);
        // Time beyond 1 is cut to 1, so a long frame adds nothing.
        Assert.Equal(Interpolate.SpringLerp(1, 1), Interpolate.SpringLerp(1, 3));
        // Every axis has its own fraction, held between 0 and 1: -1 stays at the start, 0.5 gives
        // 5 and 2 stops at the end.
        Assert.Equal(new(1, 5, 10), Interpolate.Lerp(new(1, 0, 0), new(9, 10, 10), new Vector3(-1, 0.5f, 2)));

        // A quarter turn about each axis, z first: right becomes up, that goes on to the back about x.
        Quaternion turned = Interpolate.Lerp(Quaternion.Identity, new Vector3(45, 0, 45), 2);
        Assert.Equal(0, Vector3.Distance(Vector3.UnitZ, Vector3.Transform(Vector3.UnitX, turned)), 1e-6f);

        Vector2[] points = [new(0, 0), new(1, 2), new(3, 1), new(4, 0)];
        Assert.Equal([points[1], points[2]], Array.ConvertAll([0f, 1], u => Interpolate.CatmullRom(points[0], points[1], points[2], points[3], u)));
        // Halfway the curve is (-p0 + 9 p1 + 9 p2 - p3) / 16, so y is (18 + 9) / 16 = 1.6875.
        Assert.Equal(new(2, 1.6875f), Interpolate.CatmullRom(points[0], points[1], points[2], points[3], 0.5f));
    }

    [Fact]
    public void ACurveRunsThroughItsPointsAndIsFlownAtConstantSpeed()
    {
        CubicSpline curve = new() { nonuniformAccuracy = 70 };
        Assert.Equal(Vector3.Zero, curve.Evaluate(0.5f));
        curve.RegisterNodes([new(0, 0, 0), new(10, 40, 0), new(50, 0, 0)]);
        Assert.Equal([new(0, 0, 0), new(10, 40, 0), new(50, 0, 0)], Array.ConvertAll([-1f, 0.5f, 2], curve.Evaluate));

        // At half the length per second the flight ends at second 2, which is i = 20. If isEnd is
        // wrong at some step, the 999 spoils that point and the checks below fail.
        Vector3[] flight = [.. Enumerable.Range(0, 21).Select(i => curve.EvaluateNonuniform(out bool isEnd, curve.length / 2, i / 10f) + (isEnd == (i == 20) ? default : new Vector3(999)))];
        Assert.Equal(new Vector3(50, 0, 0), flight[20]);
        Assert.All(Enumerable.Range(1, 20), i => Assert.Equal(curve.length / 20, Vector3.Distance(flight[i - 1], flight[i]), 0.3f));

        // A negative accuracy is held at 0, and the length then reads 0 as well.
        curve.nonuniformAccuracy = -5;
        Assert.Equal((0, 0), (curve.nonuniformAccuracy, curve.length));
    }

    [Fact]
    public void ALargerRateIsChosenMoreOften()
    {
        int[] counts = new int[4];
        int[] uneven = new int[4];
        for (int i = 0; i < 4000; i++)
        {
            counts[RandomPickup.GetRandomIndex([1, 0, 3])]++;
            uneven[RandomPickupF.GetRandomIndex([0.1f, 0, 0.3f])]++;
        }

        Assert.All([counts, uneven], drawn =>
        {
            // A rate of 1 out of 4 gives about 1000 of 4000 draws, with a spread near 27. The rate
            // of 0 is never drawn, and the fourth counter would catch an index past the end.
            Assert.InRange(drawn[0], 800, 1200);
            Assert.Equal((0, 4000 - drawn[0], 0), (drawn[1], drawn[2], drawn[3]));
        });
        // With no rate above zero the result equals the number of rates, which is no valid index,
        // so a caller has to check for it.
        Assert.Equal((0, 2), (RandomPickup.GetRandomIndex(Array.Empty<int>()), RandomPickup.GetRandomIndex([0, 0])));
        Assert.Equal((0, 2), (RandomPickupF.GetRandomIndex(Array.Empty<float>()), RandomPickupF.GetRandomIndex([0, 0])));
    }
}
