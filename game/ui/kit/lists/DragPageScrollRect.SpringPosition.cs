using Fwk.Math;

namespace App.UI;

public sealed partial class DragPageScrollRect
{
    /// <summary>Brings a number to its target: fast at first, slower near it.</summary>
    public sealed class SpringPosition
    {
        private float m_Strength = 10;
        private float m_Target;

        /// <summary>Squared distance at which it has arrived; 0 until the first step.</summary>
        private float m_Threshold;
        private bool m_Enabled;

        public void Begin(float target, float strength)
        {
            m_Target = target;
            m_Strength = strength;
            m_Threshold = 0;
            m_Enabled = true;
        }

        public void Stop() => m_Enabled = false;

        /// <summary>Whether it was still on its way.</summary>
        public bool UpdatePosition(out float value, float current, float deltaTime)
        {
            value = current;
            if (!m_Enabled)
            {
                return false;
            }

            if (m_Threshold == 0)
            {
                m_Threshold = Square(m_Target - current) * 0.00001f;
            }

            value = Interpolate.SpringLerp(current, m_Target, m_Strength, deltaTime);
            if (m_Threshold >= Square(m_Target - value))
            {
                m_Enabled = false;
                value = m_Target;
            }

            return true;
        }

        private static float Square(float number) => number * number;
    }
}
