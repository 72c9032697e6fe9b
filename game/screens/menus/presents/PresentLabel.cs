/*
 * Fills the icon and the texts of one present from a PresentWork, handing each text to
 * TextTag.Replace along with the control that is to show it.
 */
using App.UI;
using Engine;

namespace App.Sequence.PresentBox;

/// <summary>What a present is, how much of it, and why it came.</summary>
public sealed class PresentLabel : Component
{
    [Authored] private IconSetting m_IconSetting = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private Text m_TextMessage = null!;

    public void Setup(PresentWork work)
    {
        // The work serves as the icon directly, since PresentWork implements IIcon.
        m_IconSetting.Setup(work);
        m_TextName.Content = TextTag.Replace(m_TextName, work.name);
        m_TextCount.Content = TextTag.Replace(m_TextCount, ItemUtilities.GetCountText(work.count));
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, work.message);
    }
}
