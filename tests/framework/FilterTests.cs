/*
 * Checks two Kalman filters and the matrix operations they rest on. The linear filter is compared
 * with fractions worked out by hand, and the unscented one with the closed formulas, which it must
 * meet because its rules are linear here. Linear wraps a matrix as the function the unscented
 * filter asks for, and AssertSame compares matrices cell by cell.
 */
using System;
using System.Linq;
using Fwk.Math;
using Fwk.Math.UnscentedKalmanFilter;
using Xunit;

namespace Tests;

public sealed class FilterTests
{
    [Fact]
    public void MeasurementsCorrectWhatTheRuleForetells()
    {
        KalmanFilter filter = new(2) { y = new Matrix<float>(new float[,] { { 1 }, { 1 } }) };
        filter.Update();
        Assert.Equal((0.5f, 0.5f), (filter.x[0, 0], filter.x[1, 0]));

        // Now a place and its speed: from 0 on, as certain as after the first step.
        filter.x = new Matrix<float>(new float[2, 1]);
        filter.y = new Matrix<float>(new float[,] { { 3 }, { 1 } });
        filter.f = new Matrix<float>(new float[,] { { 1, 1 }, { 0, 1 } });
        filter.Update();
        // After the first step the scatter is 0.5 on the diagonal. The rule and a noise of 1 make
        // it [[2, 0.5], [0.5, 1.5]]; the measurement's noise of 1 gives the determinant 3 * 2.5 -
        // 0.25 = 7.25.
        Assert.Equal(14.75f / 7.25f, filter.x[0, 0], 1e-6f);
        Assert.Equal(5.75f / 7.25f, filter.x[1, 0], 1e-6f);
    }

    [Fact]
    public void PointsAroundTheEstimateScatterAsTheRuleSays()
    {
        Matrix<double> one = Matrix<double>.Identity(2);
        Matrix<double> rule = new(new double[,] { { 1, 1 }, { 0, 1 } });
        Matrix<double> x = new(new double[2, 1]);
        Matrix<double> certainty = one;
        UKF filter = new(2, 2, 0, 0);
        foreach (Matrix<double> z in (Matrix<double>[])[new(new double[,] { { 3 }, { 1 } }), new(new double[,] { { 4 }, { 2 } }), new(new double[,] { { 7 }, { 2 } })])
        {
            // Computed before the update, since x and certainty are overwritten by it. In the
            // first round the gain is [[0.6, 0.2], [0.2, 0.4]], which takes (3, 1) to the estimate
            // (2, 1).
            Matrix<double> scattering = rule * certainty * rule.Transpose();
            Matrix<double> gain = scattering * (scattering + one).Inverse();
            Matrix<double> expected = (rule * x) + (gain * (z - (rule * x)));
            // One identity of noise is added here but is no part of the gain above, whose own
            // identity is the other noise.
            Matrix<double> expectedCertainty = scattering + one - (gain * scattering);

            (x, certainty) = filter.Update(new Linear(rule), x, certainty, new Linear(one), z, one, one);
            AssertSame(expected, x, 1e-6);
            AssertSame(expectedCertainty, certainty, 1e-6);
        }
    }

    [Fact]
    public void TheNoiseOfMeasurementsIsFilteredOut()
    {
        Random noise = new(1);
        UKF filter = new(1, 1, 0.05, 0.3);
        double[] estimates = [.. Enumerable.Range(0, 400).Select(_ => filter.Update(5 + (0.3 * ((2 * noise.NextDouble()) - 1))))];
        // The first 100 estimates are left out while the filter settles. Inputs stray by up to
        // 0.3, so a limit of 0.2 fails if they are merely passed through.
        Assert.All(estimates.Skip(100), estimate => Assert.Equal(5, estimate, 0.2));
    }

    [Fact]
    public void AMatrixHasItsInverseAndItsRoot()
    {
        // The zero in the first corner means that elimination cannot start without exchanging
        // rows.
        Matrix<double> swap = new(new double[,] { { 0, 2, 0 }, { 1, 0, 0 }, { 4, 0, 1 } });
        AssertSame(Matrix<double>.Identity(3), swap * swap.Inverse(), 1e-12);
        Assert.Throws<ArithmeticException>(() => new Matrix<double>(new double[,] { { 1, 2 }, { 2, 4 } }).Inverse());

        // By hand the root has the rows (2, 0, 0), (1, 3, 0) and (0, 1, √8).
        Matrix<double> scattering = new(new double[,] { { 4, 2, 0 }, { 2, 10, 3 }, { 0, 3, 9 } });
        AssertSame(scattering, scattering.Cholesky() * scattering.Cholesky().Transpose(), 1e-12);
        Assert.Throws<ArithmeticException>(() => swap.Cholesky());
    }

    private static void AssertSame(Matrix<double> expected, Matrix<double> actual, double tolerance)
    {
        for (int i = 0; i < expected.rows * expected.columns; i++)
        {
            Assert.Equal(expected[i / expected.columns, i % expected.columns], actual[i / expected.columns, i % expected.columns], tolerance);
        }
    }

    private sealed class Linear(Matrix<double> rule) : IFunction
    {
        public Matrix<double> Process(Matrix<double> x) => rule * x;
    }
}
