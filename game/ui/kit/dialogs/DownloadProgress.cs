using System;
using System.Globalization;
using Engine;

namespace App.UI;

/// <summary>A bar with the figures "done" and "all"; the bar glides after the figures.</summary>
public sealed class DownloadProgress : Component
{
    /// <summary>A smooth step of 0.2: how much of the way the bar goes in a frame.</summary>
    private const float Easing = (3 * 0.2f * 0.2f) - (2 * 0.2f * 0.2f * 0.2f);

    [Authored] private Slider m_Slider = null!;
    [Authored] private Text m_NumberText = null!;
    [Authored] private Text m_DenomText = null!;
    private int m_CurrentValue;

    public void Setup(int currentValue, int maxValue)
    {
        m_DenomText.Content = maxValue.ToString(CultureInfo.InvariantCulture);
        m_Slider.MinValue = 0;
        m_Slider.MaxValue = maxValue;
        UpdateValue(currentValue);
        m_Slider.Value = currentValue;
    }

    public void UpdateValue(int val)
    {
        m_CurrentValue = val;
        m_NumberText.Content = val.ToString(CultureInfo.InvariantCulture);
        Enabled = true;
    }

    protected override void OnUpdate()
    {
        float way = m_CurrentValue - m_Slider.Value;
        if (MathF.Abs(way) < 0.001f * m_Slider.MaxValue)
        {
            m_Slider.Value = m_CurrentValue;
            Enabled = false;
        }
        else
        {
            m_Slider.Value += way * Easing;
        }
    }
}
