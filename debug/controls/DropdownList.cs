using System;
using System.Collections.Generic;
using Engine;
using Fwk.Graphics.UI;

namespace App.Development;

/// <summary>The open list of a <see cref="Dropdown"/>.</summary>
public sealed class DropdownList : Component
{
    [Authored] private WrapContent m_WrapContent = null!;

    private Action<int> m_OnChoose = null!;
    private int m_Chosen;

    /// <param name="options">All texts.</param>
    /// <param name="chosen">The place of the one that stands out, and that stays if nothing is chosen.</param>
    /// <param name="onChoose">Gets the place of the next one.</param>
    public void Show(IReadOnlyList<string> options, int chosen, Action<int> onChoose)
    {
        m_OnChoose = onChoose;
        m_Chosen = chosen;
        m_WrapContent.Show<DropdownRow>(options.Count, (row, index) => row.Setup(options[index], index == chosen, () => onChoose(index)));
    }

    public void OnClickBeside() => m_OnChoose(m_Chosen);
}
