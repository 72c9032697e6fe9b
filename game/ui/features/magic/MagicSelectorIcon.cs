using System.Globalization;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>A type of magic in the menu of a fight; only its sign when the player hasn't learned any.</summary>
public sealed class MagicSelectorIcon : Component
{
    /// <summary>From the first rank on; as many show as the rank is high.</summary>
    [Authored] private GameObject[] m_Grades = [];
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private GameObject m_Level = null!;
    [Authored] private Text m_TextLv = null!;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSetting = null!;
    [Authored] private CanvasGroup m_CanvasGroup = null!;

    public MagicWork? magicWork { get; private set; }

    public MagicFlag magicFlag { get; private set; }

    public void Setup(MagicFlag magicFlag, MagicWork? magicWork)
    {
        (this.magicFlag, this.magicWork) = (magicFlag, magicWork);
        MagicWork.BattleParameter? highest = magicWork?.GetMaxParameter();
        m_ImageBackground.Sprite = m_MagicIconSpriteSetting.GetIconBackgroundSprite(magicFlag);
        m_ImageBackground.Enabled = highest is not null;
        if (GetComponent<LinkButton>() is { highlightedSettings: [{ } highlighted, ..], pressedSettings: [{ } pressed, ..] })
        {
            highlighted.Sprite = pressed.Sprite = m_MagicIconSpriteSetting.GetIconBackgroundPressedSprite(magicFlag);
        }

        m_ImageIcon.Sprite = m_MagicIconSpriteSetting.GetIconWhiteSprite(magicFlag);
        m_Level.SetActive(highest is not null);
        m_TextLv.Content = Texts.Get("SYSTEM_STATUS_LEVEL") + highest?.lv.ToString(CultureInfo.InvariantCulture);
        for (int i = 0; i < m_Grades.Length; i++)
        {
            m_Grades[i].SetActive(i + 1 == highest?.rank);
        }

        SetDraggingMode(false);
    }

    /// <summary>Pale while it is under way, or there is nothing to drag.</summary>
    public void SetDraggingMode(bool enable) => m_CanvasGroup.Alpha = enable || magicWork is null ? 0.5f : 1;
}
