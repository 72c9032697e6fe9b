/*
 * Fills a row for one type of magic and hands each of its ranks to a mini icon. Setup writes
 * everything at once and nothing is polled, so a later change in the MagicWork needs another
 * Setup.
 */
using App.Work;
using Engine;

namespace App.UI;

/// <summary>A type of magic as a row of a list, with all its ranks; one that isn't learned yet hides them.</summary>
public sealed class MagicDetailIcon : Component
{
    private static readonly Color s_Hidden = new(0.5f, 0.5f, 0.5f);

    [Authored] private GameObject m_ImageNew = null!;
    [Authored] private GameObject m_ImageMaster = null!;
    [Authored] private GameObject m_NotLearned = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Image m_ImageGround = null!;
    [Authored] private Color m_ColorHiddenGround;
    [Authored] private Text m_TextName = null!;

    /// <summary>From rank 1 on.</summary>
    [Authored] private MagicDetailMiniIcon[] m_MiniIconList = [];
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSettingBackground = null!;

    private MagicWork? m_MagicWork;

    public MagicWork? magicWork => m_MagicWork;

    public void Setup(MagicWork magicWork, bool isHide)
    {
        m_MagicWork = magicWork;
        // Hiding wins over the marks for new and mastered, but the type's name below still shows.
        m_ImageNew.SetActive(!isHide && magicWork.isNew);
        m_NotLearned.SetActive(isHide);
        SetMasterImage(!isHide && magicWork.isMaster);
        SetName(magicWork.typeName);
        m_MagicIconSpriteSettingBackground.SetBookSprite(m_ImageIcon, magicWork.magicTypeId);
        // Both cases set the colour, so a row that is used again doesn't stay grey.
        m_ImageIcon.Color = isHide ? s_Hidden : Color.White;
        m_ImageGround.Color = isHide ? m_ColorHiddenGround : m_MagicIconSpriteSettingBackground.GetColor(magicWork.magicTypeId);
        // Without a learned level this is 0, which hides all ranks.
        int highest = magicWork.GetMaxParameter()?.rank ?? 0;
        for (int i = 0; i < m_MiniIconList.Length; i++)
        {
            // Index 0 is rank 1. With a highest rank of 2 and four icons, ranks 1 and 2 show and 3
            // and 4 are hidden.
            m_MiniIconList[i].Setup(magicWork, i + 1, isHide || i + 1 > highest, m_MagicIconSpriteSettingBackground);
        }
    }

    public void SetName(string name) => m_TextName.Content = name;

    public void SetMasterImage(bool isMaster) => m_ImageMaster.SetActive(isMaster);
}
