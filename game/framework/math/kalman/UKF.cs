namespace Fwk.Math.UnscentedKalmanFilter;

/// <summary>Estimates a value from noisy measurements, also where neither its own way nor the measuring is linear: it follows a few points around the estimate.</summary>
public sealed class UKF
{
    private const double alpha = 0.001f;
    private const double beta = 2;
    private const double ki = 0;

    private readonly int L;
    private readonly int m;
    private readonly double c;
    private readonly double[] Wm;
    private readonly double[] Wc;
    private readonly UKFParam param;

    /// <param name="L">How many values are estimated.</param>
    /// <param name="m">How many are measured.</param>
    /// <param name="fQ">How much the one value of <see cref="Update(double)"/> wanders by itself.</param>
    /// <param name="fR">How far its measurements are off.</param>
    public UKF(int L, int m, double fQ, double fR)
    {
        this.L = L;
        this.m = m;
        double lambda = (alpha * alpha * (L + ki)) - L;
        double spread = L + lambda;
        c = System.Math.Sqrt(spread);
        Wm = new double[(2 * L) + 1];
        System.Array.Fill(Wm, 0.5 / spread);
        Wm[0] = lambda / spread;
        Wc = [.. Wm];
        Wc[0] += 1 - (alpha * alpha) + beta;
        param = new UKFParam(fQ, fR);
    }

    /// <summary>Takes one more measurement; gives the new estimate.</summary>
    public double Update(double measured)
    {
        (param.x, param.P) = Update(param.f, param.x, param.P, param.h, new Matrix<double>(new[,] { { measured } }), param.Q, param.R);
        return param.x[0, 0];
    }

    /// <summary>Gives the new estimate and how uncertain it is.</summary>
    /// <param name="f">How the values go on.</param>
    /// <param name="x">Their estimate.</param>
    /// <param name="P">How uncertain it is.</param>
    /// <param name="h">What is measured of them.</param>
    /// <param name="z">The measurement.</param>
    /// <param name="Q">How much the values wander by themselves.</param>
    /// <param name="R">How far measurements are off.</param>
    public (Matrix<double> x, Matrix<double> P) Update(
        IFunction f, Matrix<double> x, Matrix<double> P, IFunction h, Matrix<double> z, Matrix<double> Q, Matrix<double> R)
    {
        Matrix<double> points = GetSigmaPoints(x, P, c);
        (Matrix<double> x1, Matrix<double> X1, Matrix<double> P1, Matrix<double> X2) = UnscentedTransform(f, points, Wm, Wc, L, Q);
        (Matrix<double> z1, _, Matrix<double> P2, Matrix<double> Z2) = UnscentedTransform(h, X1, Wm, Wc, m, R);
        Matrix<double> P12 = Multiply(X2, Wc, Z2);
        Matrix<double> gain = P12 * P2.Inverse();
        return (x1 + (gain * (z - z1)), P1 - (gain * P12.Transpose()));
    }

    /// <summary>The estimate, then points on both sides of it in each direction; each is a column.</summary>
    public static Matrix<double> GetSigmaPoints(Matrix<double> x, Matrix<double> P, double c)
    {
        int n = x.rows;
        Matrix<double> away = c * P.Cholesky();
        return Matrix<double>.Create(n, (2 * n) + 1, (row, column) =>
            x[row, 0] + (column == 0 ? 0 : column <= n ? away[row, column - 1] : -away[row, column - n - 1]));
    }

    /// <summary>Sends points through a function: their mean, the points, how they scatter, and how far each is from the mean.</summary>
    /// <param name="f">The function.</param>
    /// <param name="X">The points, each a column.</param>
    /// <param name="Wm">What each counts for the mean.</param>
    /// <param name="Wc">What each counts for the scattering.</param>
    /// <param name="n">How many values the function gives.</param>
    /// <param name="R">Scattering that comes on top.</param>
    public static (Matrix<double> y, Matrix<double> Y, Matrix<double> P, Matrix<double> Y1) UnscentedTransform(
        IFunction f, Matrix<double> X, double[] Wm, double[] Wc, int n, Matrix<double> R)
    {
        Matrix<double>[] sent = new Matrix<double>[X.columns];
        Matrix<double> y = new(new double[n, 1]);
        for (int i = 0; i < sent.Length; i++)
        {
            sent[i] = f.Process(X.GetColumn(i));
            y += Wm[i] * sent[i];
        }

        Matrix<double> Y = Matrix<double>.Create(n, sent.Length, (row, column) => sent[column][row, 0]);
        Matrix<double> Y1 = Matrix<double>.Create(n, sent.Length, (row, column) => Y[row, column] - y[row, 0]);
        return (y, Y, Multiply(Y1, Wc, Y1) + R, Y1);
    }

    private static Matrix<double> Multiply(Matrix<double> a, double[] weights, Matrix<double> b) =>
        a * Matrix<double>.Diagonal(weights.Length, i => weights[i]) * b.Transpose();
}
