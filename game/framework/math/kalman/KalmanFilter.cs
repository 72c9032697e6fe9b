namespace Fwk.Math;

/// <summary>Estimates values that change by a linear rule from noisy measurements of all of them.</summary>
/// <param name="m">How many values there are.</param>
public sealed class KalmanFilter(int m)
{
    private readonly Matrix<float> m_Q = Matrix<float>.Identity(m);
    private readonly Matrix<float> m_R = Matrix<float>.Identity(m);
    private Matrix<float> m_V = new(new float[m, m]);

    /// <summary>The estimate, one value a row.</summary>
    public Matrix<float> x { get; set; } = new(new float[m, 1]);

    /// <summary>What was measured last, one value a row.</summary>
    public Matrix<float> y { get; set; } = new(new float[m, 1]);

    /// <summary>How the values go on from one step to the next.</summary>
    public Matrix<float> f { get; set; } = Matrix<float>.Identity(m);

    /// <summary>Foretells the next values, then corrects them by what was measured.</summary>
    public void Update()
    {
        x = f * x;
        m_V = (f * m_V * f.Transpose()) + m_Q;
        Matrix<float> gain = m_V * (m_V + m_R).Inverse();
        x += gain * (y - x);
        m_V -= gain * m_V;
    }
}
