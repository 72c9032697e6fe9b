/*
 * Puts the three texts of a Content into the three columns of a row, replacing whatever the row
 * showed before.
 */
using Engine;

namespace App.Sequence.Battle;

/// <summary>A row of the table of both sides.</summary>
public sealed class DebugViewListItem : Component
{
    [Authored] private Text m_Text0 = null!;
    [Authored] private Text m_Text1 = null!;
    [Authored] private Text m_Text2 = null!;

    public void Setup(DebugView.Content content) => (m_Text0.Content, m_Text1.Content, m_Text2.Content) = (content.text0, content.text1, content.text2);
}
