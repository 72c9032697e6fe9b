/*
 * Shows one value as text and, only where a second value differs from it, that second value beside
 * an arrow in the colour of a gain or a loss.
 */
using System.Globalization;
using System.Numerics;
using Engine;

namespace App.Sequence.EquipmentCustomization;

/// <summary>One of the player's values, and what it would become.</summary>
public sealed class ParameterChange : Component
{
    [Authored] private Text m_TextValue = null!;
    [Authored] private Text m_TextChanged = null!;

    /// <summary>Points upwards.</summary>
    [Authored] private Image m_ImageArrow = null!;
    [Authored] private Color m_ColorPlus;
    [Authored] private Color m_ColorMinus;

    public void Setup(int value, int changed)
    {
        bool isChanged = value != changed;
        m_TextValue.Content = value.ToString(CultureInfo.InvariantCulture);
        m_TextChanged.Content = isChanged ? changed.ToString(CultureInfo.InvariantCulture) : "";
        m_ImageArrow.Enabled = isChanged;
        // Equal values take the branch of a loss too, which doesn't show, as the text is empty and
        // the arrow off.
        m_TextChanged.Color = m_ImageArrow.Color = value < changed ? m_ColorPlus : m_ColorMinus;
        // The picture points upwards, so a loss turns it over: 120 to 95 gives a scale of -1, 95
        // to 120 gives 1.
        m_ImageArrow.Transform.LocalScale = new Vector3(1, value < changed ? 1 : -1, 1);
    }
}
