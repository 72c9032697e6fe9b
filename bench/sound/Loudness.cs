using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Bench;

/// <summary>Measures how loud something is to people, in LUFS, by the broadcasters' rule (ITU-R BS.1770).</summary>
internal sealed class Loudness
{
    /// <summary>A tenth of a second on both sides.</summary>
    public const int Step = Block.Rate / 10 * 2;

    private readonly Ear m_Left = new();
    private readonly Ear m_Right = new();
    private readonly List<double> m_Tenths = [0, 0, 0];

    /// <summary>Of all that was heard, without its pauses.</summary>
    public double Whole
    {
        get
        {
            double[] heard = [.. Powers.Where(power => ToLufs(power) > -70)];
            double gate = ToLufs(heard.Average()) - 10;
            return ToLufs(heard.Where(power => ToLufs(power) > gate).Average());
        }
    }

    /// <summary>Of the loudest 0.4 seconds, which is what a short sound is remembered by.</summary>
    public double Loudest => ToLufs(Powers.Max());

    /// <summary>Mean squares of 0.4 seconds, ten a second.</summary>
    private IEnumerable<double> Powers => Enumerable.Range(3, m_Tenths.Count - 3).Select(i => m_Tenths.Skip(i - 3).Take(4).Sum() / (2 * Step));

    /// <param name="samples">Left and right in turn, <see cref="Step"/> of them.</param>
    public void Hear(ReadOnlySpan<float> samples)
    {
        double sum = 0;
        for (int i = 0; i + 1 < samples.Length; i += 2)
        {
            double left = m_Left.Hear(samples[i]);
            double right = m_Right.Hear(samples[i + 1]);
            sum += (left * left) + (right * right);
        }

        m_Tenths.Add(sum);
    }

    private static double ToLufs(double power) => -0.691 + (10 * Math.Log10(Math.Max(power, 1e-12)));

    /// <summary>The head makes highs louder, the ear lows softer.</summary>
    private sealed class Ear
    {
        private Filter m_Head = new(1681.974450955533, 0.7071752369554196, 1.584864701130855, 1.258720930232562);
        private Filter m_Drum = new(38.13547087602444, 0.5003270373238773, 1, 0, 0);

        public double Hear(double sample) => m_Drum.Run(m_Head.Run(sample));
    }

    /// <summary>A filter of second order, by what it lets through above, around and below its frequency.</summary>
    private struct Filter
    {
        private readonly double m_B0;
        private readonly double m_B1;
        private readonly double m_B2;
        private readonly double m_A1;
        private readonly double m_A2;
        private double m_First;
        private double m_Second;

        public Filter(double hertz, double q, double above, double around, double below = 1)
        {
            double k = Math.Tan(Math.PI * hertz / Block.Rate);
            double all = 1 + (k / q) + (k * k);
            m_B0 = (above + (around * k / q) + (below * k * k)) / all;
            m_B1 = 2 * ((below * k * k) - above) / all;
            m_B2 = (above - (around * k / q) + (below * k * k)) / all;
            m_A1 = 2 * ((k * k) - 1) / all;
            m_A2 = (1 - (k / q) + (k * k)) / all;
        }

        public double Run(double sample)
        {
            double result = (m_B0 * sample) + m_First;
            m_First = (m_B1 * sample) - (m_A1 * result) + m_Second;
            m_Second = (m_B2 * sample) - (m_A2 * result);
            return result;
        }
    }
}
