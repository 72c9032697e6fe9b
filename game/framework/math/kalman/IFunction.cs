namespace Fwk.Math.UnscentedKalmanFilter;

/// <summary>A rule that makes one column of values of another.</summary>
public interface IFunction
{
    Matrix<double> Process(Matrix<double> x);
}
