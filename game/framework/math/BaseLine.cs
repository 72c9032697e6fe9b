/*
 * Cuts the curve into equal steps of rate and adds up the straight distances between their ends,
 * so that a travelled distance can be turned back into a rate. Subclasses supply the curve through
 * OnRegisterNodes and Evaluate; the table is rebuilt whenever the nodes or the number of steps
 * change.
 */
using System;
using System.Numerics;

namespace Fwk.Math;

/// <summary>Measures a line, so that something can fly on it at constant speed. How it runs is its own matter.</summary>
public abstract class BaseLine : ILine
{
    /// <summary>The way to each of the steps, from 0 on.</summary>
    private float[] m_NodeDistances = new float[21];

    public float length { get; private set; }

    public int nonuniformAccuracy
    {
        get => m_NodeDistances.Length - 1;
        set
        {
            int steps = System.Math.Max(value, 0);
            if (steps != nonuniformAccuracy)
            {
                m_NodeDistances = new float[steps + 1];
                CalculateDistances();
            }
        }
    }

    public void RegisterNodes(ReadOnlySpan<Vector3> nodes)
    {
        OnRegisterNodes(nodes);
        CalculateDistances();
    }

    public abstract Vector3 Evaluate(float rate);

    public virtual Vector3 EvaluateNonuniform(out bool isEnd, float speed, float elapsedTime)
    {
        float way = speed * elapsedTime;
        // A line without length ends on the first positive way. FindRate relies on this test, as
        // it needs a way above 0 and below length.
        isEnd = way > 0 && way >= length;
        return Evaluate(isEnd ? 1 : way <= 0 ? 0 : FindRate(way));
    }

    protected abstract void OnRegisterNodes(ReadOnlySpan<Vector3> nodes);

    private void CalculateDistances()
    {
        length = 0;
        Vector3 previous = Evaluate(0);
        for (int i = 1; i < m_NodeDistances.Length; i++)
        {
            Vector3 point = Evaluate(i / (float)nonuniformAccuracy);
            length += Vector3.Distance(previous, point);
            m_NodeDistances[i] = length;
            previous = point;
        }
    }

    private float FindRate(float way)
    {
        int step = 0;
        // The last entry is length, which is above way, so the search stops inside the table.
        // Passing equal entries keeps the divisor below above 0.
        while (m_NodeDistances[step + 1] <= way)
        {
            step++;
        }

        float start = m_NodeDistances[step];
        // With distances 0, 2, 6 and a way of 3, step is 1 and the rate is (1 + 1/4) / 2 = 0.625.
        return (step + ((way - start) / (m_NodeDistances[step + 1] - start))) / nonuniformAccuracy;
    }
}
