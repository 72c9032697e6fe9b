/*
 * Colours the slider's fill by its share of the range, at once on enabling and with a short fade
 * on later changes. It listens to the slider only while enabled.
 */
using System.Collections.Generic;
using Engine;

namespace App.UI;

/// <summary>Colours a slider's bar by how full it is.</summary>
public sealed class SliderValueColor : Component
{
    private const float FadeTime = 0.1f;

    /// <summary>
    /// Must be sorted by ascending Ratio, because the first setting that reaches the share wins. On
    /// a slider from 0 to 200, a value of 50 is 0.25, so ratios of 0.2 and 0.5 pick the second.
    /// </summary>
    [Authored] private List<ColorSetting> m_ColorSettings = [];

    private Slider? m_Slider;
    private Image? m_Image;
    private int m_Index = -1;

    protected override void OnCreate()
    {
        m_Slider = GetComponent<Slider>();
        m_Image = m_Slider?.Fill?.GetComponent<Image>();
        if (m_Image is null)
        {
            Enabled = false;
        }
    }

    protected override void OnEnable()
    {
        if (m_Slider is not null)
        {
            Apply(m_Slider.Value, 0);
            m_Slider.OnValueChanged.AddListener(OnValueChanged);
        }
    }

    protected override void OnDisable()
    {
        m_Slider?.OnValueChanged.RemoveListener(OnValueChanged);
        // Forgets the band, so the next enabling sets the colour again even if it is the same.
        m_Index = -1;
    }

    private void OnValueChanged(float value) => Apply(value, FadeTime);

    private void Apply(float value, float fadeTime)
    {
        // An empty range counts as 0, which avoids dividing by zero.
        float ratio = m_Slider!.MaxValue == m_Slider.MinValue ? 0 : (value - m_Slider.MinValue) / (m_Slider.MaxValue - m_Slider.MinValue);
        int index = m_ColorSettings.FindIndex(setting => ratio <= setting.Ratio);
        if (index < 0)
        {
            // Above the last ratio the index is the count, which stands for white.
            index = m_ColorSettings.Count;
        }

        if (index != m_Index)
        {
            m_Index = index;
            m_Image!.CrossFadeColor(index < m_ColorSettings.Count ? m_ColorSettings[index].Color : Color.White, fadeTime);
        }
    }

    /// <summary>The colour up to a share of the whole.</summary>
    public sealed class ColorSetting
    {
        [Authored] private float m_Ratio;
        [Authored] private Color m_Color = Color.White;

        public float Ratio => m_Ratio;

        public Color Color => m_Color;
    }
}
