namespace Fwk.Math.UnscentedKalmanFilter;

/// <summary>What a filter knows of the one value that it follows.</summary>
/// <param name="_q">How much the value wanders by itself from one step to the next.</param>
/// <param name="_r">How far measurements are off.</param>
public sealed class UKFParam(double _q = 0.05, double _r = 0.3)
{
    /// <summary>How the value goes on.</summary>
    public IFunction f { get; } = new FEquation();

    /// <summary>What is measured of it.</summary>
    public IFunction h { get; } = new HEquation();

    public Matrix<double> Q { get; } = new(new[,] { { _q * _q } });

    public Matrix<double> R { get; } = new(new[,] { { _r * _r } });

    /// <summary>How uncertain the estimate is.</summary>
    public Matrix<double> P { get; set; } = Matrix<double>.Identity(1);

    /// <summary>The estimate.</summary>
    public Matrix<double> x { get; set; } = new(new double[1, 1]);

    /// <summary>It stays as it is.</summary>
    private sealed class FEquation : IFunction
    {
        public Matrix<double> Process(Matrix<double> x) => x;
    }

    /// <summary>It is measured itself.</summary>
    private sealed class HEquation : IFunction
    {
        public Matrix<double> Process(Matrix<double> x) => x;
    }
}
