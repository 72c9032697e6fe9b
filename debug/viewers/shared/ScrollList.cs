using System;
using System.Collections.Generic;
using App.Development;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Viewer;

/// <summary>A list of texts that tells which one was pressed.</summary>
public sealed class ScrollList : Component
{
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;

    private IReadOnlyList<string> m_TextList = [];
    private Action<int> m_Action = null!;

    /// <param name="text">All entries, in place of those before.</param>
    /// <param name="action">Gets the place of each one that is pressed.</param>
    public void CreateListItem(IReadOnlyList<string> text, Action<int> action)
    {
        (m_TextList, m_Action) = (text, action);
        Mark(-1, true);
    }

    /// <summary>Lets one stand out, and may bring it into view.</summary>
    public void Mark(int marked, bool scrolls)
    {
        m_WrapContent.Show<DropdownRow>(m_TextList.Count, (row, index) => row.Setup(m_TextList[index], index == marked, () => m_Action(index)));
        if (scrolls)
        {
            m_ScrollRect.VerticalNormalizedPosition = marked <= 0 || m_TextList.Count < 2 ? 1 : 1 - ((float)marked / (m_TextList.Count - 1));
        }
    }
}
