using System.Collections.Generic;
using Engine;

namespace App.Sequence.Drips;

/// <summary>A dot for each page of a list, if there are several; the present one stands out.</summary>
public sealed class PageDots : Component
{
    [Authored] private Image m_Dot = null!;
    [Authored] private Color m_CurrentColor = Color.White;

    private readonly List<Image> m_Dots = [];
    private Color m_Color;

    public void Show(int page, int pageCount)
    {
        while (m_Dots.Count < pageCount)
        {
            m_Dots.Add(GameObject.Instantiate(m_Dot, Transform));
        }

        for (int i = 0; i < m_Dots.Count; i++)
        {
            m_Dots[i].GameObject.SetActive(pageCount > 1 && i < pageCount);
            m_Dots[i].Color = i == page ? m_CurrentColor : m_Color;
        }
    }

    protected override void OnCreate()
    {
        m_Color = m_Dot.Color;
        m_Dot.GameObject.SetActive(false);
    }
}
