/*
 * Draws one step of a progress row by comparing its index with the current one. With current 1,
 * step 0 gets the check, step 1 its number in m_TextColor, and step 2 its number on an inactive
 * point.
 */
using Engine;

namespace App.UI;

/// <summary>The mark of a step: its number, or a check once it is done.</summary>
public sealed class StepMark
{
    [Authored] private GameObject m_Checkmark = null!;
    [Authored] private GameObject m_Number = null!;
    [Authored] private Image m_ImagePoint = null!;
    [Authored] private Text m_TextSelect = null!;
    [Authored] private Color m_TextColor;
    [Authored] private Color m_OtherTextColor;

    public void Show(int step, int current, Color activeColor, Color inactiveColor)
    {
        // A current beyond the last step turns every mark into a check.
        m_Checkmark.SetActive(step < current);
        m_Number.SetActive(step >= current);
        m_ImagePoint.Color = step > current ? inactiveColor : activeColor;
        m_TextSelect.Color = step == current ? m_TextColor : m_OtherTextColor;
    }
}
