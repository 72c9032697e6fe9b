using System;
using Engine;

namespace App.UI;

/// <summary>The colours that graphics were made with, so that they can be shown darker or paler and come back.</summary>
/// <param name="graphics">What has the colours.</param>
/// <param name="veil">Lies over them as long as they are darker, so that they don't stand out.</param>
internal sealed class GraphicColors(Graphic[] graphics, GameObject? veil = null)
{
    private readonly Color[] m_Colors = Array.ConvertAll(graphics, static graphic => graphic.Color);

    /// <summary>How opaque they are stays as it is.</summary>
    public void SetBrightness(float ratio)
    {
        veil?.SetActive(ratio < 1);
        for (int i = 0; i < graphics.Length; i++)
        {
            Color color = m_Colors[i];
            graphics[i].Color = new Color(color.R * ratio, color.G * ratio, color.B * ratio, graphics[i].Color.A);
        }
    }

    /// <summary>Their colours stay as they are.</summary>
    public void SetOpacity(float ratio)
    {
        for (int i = 0; i < graphics.Length; i++)
        {
            graphics[i].Color = graphics[i].Color.WithAlpha(m_Colors[i].A * ratio);
        }
    }
}
