using System.Numerics;
using Fwk.Math;
using Xunit;

namespace Tests;

public sealed class MathTests
{
    [Theory]
    [InlineData(1.99, 1, 1.9)]
    [InlineData(-1.99, 1, -1.9)]
    [InlineData(2.0, 0, 2)]
    public void ARoundedNumberIsCut(double value, int digits, double expected) => Assert.Equal(expected, Mathd.Round(value, digits));

    [Theory]
    [InlineData(10, 350, -20)]
    [InlineData(350, 10, 20)]
    [InlineData(0, 180, 180)]
    [InlineData(0, 540, 180)]
    [InlineData(0, -180, 180)]
    public void ATurnTakesTheShorterWay(double current, double target, double expected) => Assert.Equal(expected, Mathd.DeltaAngle(current, target));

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
        Assert.Equal(6378137.0 * Mathd.PI / 180, MapMath.CalculateDistanceHubeny(default, new(0, 1)), 1e-6);
        Assert.Equal(403_000, MapMath.CalculateDistanceHubeny(tokyo, osaka), 1_000.0);
        Assert.Equal(MapMath.CalculateDistanceHubeny(osaka, tokyo), MapMath.CalculateDistanceHubeny(tokyo, osaka), 1e-6);
    }

    [Fact]
    public void VectorsAreComparedExactly()
    {
        Assert.False(VectorExtensions.Compare(1, 1.0000001f));
        Assert.True(new Vector3(1, -2, 300).EqualsField(new Vector3(1, -2, 300)));
        Assert.False(new Vector4(0, 0, 0, 1e-30f).IsZero());
    }
}
