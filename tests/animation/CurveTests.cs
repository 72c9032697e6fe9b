/*
 * Checks that curves built from keys are exact at those keys, hold the end values outside them and
 * do not overshoot in between.
 */
using Engine;
using Xunit;

namespace Tests;

public sealed class CurveTests
{
    [Theory]
    [InlineData(-1, 0)]
    [InlineData(0.25f, 0.25f)]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    public void TwoKeysMakeAStraightLineThatIsFlatOutside(float time, float value)
    {
        Assert.Equal(value, Curve.Line.Evaluate(time), 5);
        Assert.Equal(value, Curve.Smooth((0, 0), (1, 1)).Evaluate(time), 5);
    }

    [Fact]
    public void ASmoothCurveMeetsItsKeysAndNeverGoesBeyondThem()
    {
        Curve curve = Curve.Smooth((0, 0), (0.7f, 1.1f), (1, 1));
        Assert.Equal(1.1f, curve.Evaluate(0.7f), 5);
        for (float time = 0; time <= 1; time += 0.01f)
        {
            // The margins absorb rounding; a bulge past the middle key's 1.1 would still fail.
            Assert.InRange(curve.Evaluate(time), -1e-5f, 1.1001f);
        }
    }
}
