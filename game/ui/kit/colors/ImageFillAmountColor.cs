/*
 * Checks the image's fill amount each frame and fades to the colour of the last setting whose
 * Amount doesn't exceed it, or to white below them all.
 */
using System.Collections.Generic;
using Engine;

namespace App.UI;

/// <summary>Colours a filled image by how much of it shows.</summary>
public sealed class ImageFillAmountColor : Component
{
    private const float FadeTime = 0.1f;

    /// <summary>
    /// Must be sorted by ascending Amount, as the search runs from the end and stops at the first
    /// match. With 0.3 and 0.6, a fill of 0.5 picks the first.
    /// </summary>
    [Authored] private List<ColorSetting> m_ColorSettings = [];

    private Image? m_Image;
    private int m_Index = -1;
    /// <summary>
    /// Starts outside the range of a fill, so the first frame is evaluated.
    /// </summary>
    private float m_FillAmount = -1;

    protected override void OnCreate()
    {
        m_Image = GetComponent<Image>();
        if (m_Image is null)
        {
            Enabled = false;
        }
    }

    protected override void OnUpdate()
    {
        float amount = m_Image!.FillAmount;
        if (amount == m_FillAmount)
        {
            return;
        }

        m_FillAmount = amount;
        int index = m_ColorSettings.Count - 1;
        while (index >= 0 && m_ColorSettings[index].Amount > amount)
        {
            index--;
        }

        // A new amount within the same band starts no new fade.
        if (index != m_Index)
        {
            m_Index = index;
            m_Image.CrossFadeColor(index < 0 ? Color.White : m_ColorSettings[index].Color, FadeTime);
        }
    }

    /// <summary>The colour from an amount on.</summary>
    public sealed class ColorSetting
    {
        [Authored] private float m_Amount;
        [Authored] private Color m_Color = Color.White;

        public float Amount => m_Amount;

        public Color Color => m_Color;
    }
}
