using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Quest;

/// <summary>One of several rewards: its icon, what it is, and how many.</summary>
public sealed class ListItemDetailIcon : Component
{
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIconBG = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private GameObject m_TextReject = null!;
    [Authored] private SpriteSetting m_QuestIconSpriteSetting = null!;
    [Authored] private SpriteSetting m_QuestIconBackgroundSetting = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconBGSpriteSetting = null!;

    public void Setup(DetailIconData data)
    {
        m_TextTitle.Content = TextTag.Replace(m_TextTitle, data.title);
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, data.message);
        m_TextCount.Content = ItemUtilities.GetCountText(data.item?.bagCount ?? data.value);
        m_TextCount.GameObject.SetActive(!data.isReject);
        m_TextReject.SetActive(data.isReject);
        QuestUtilities.SetupIcon(
            data.iconKind, data.item, m_ImageIcon, m_RawImageIcon, m_ImageIconBG, m_ItemIconBGSpriteSetting, m_QuestIconSpriteSetting, m_QuestIconBackgroundSetting);
    }

    /// <param name="item">Nothing for a reward that is no item.</param>
    /// <param name="value">How many of what is no item.</param>
    /// <param name="isReject">It found no room.</param>
    public sealed record DetailIconData(QuestIconKind iconKind, ItemWork? item, int value, string title, string message, bool isReject);
}
