using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>One rank of a type of magic: its spell, its level, and how far the next one is.</summary>
public sealed class MagicDetailMiniIcon : Component
{
    [Authored] private Text m_TextLv = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextRank = null!;
    [Authored] private Slider m_ExpBar = null!;
    [Authored] private Image m_Icon = null!;
    [Authored] private Image m_ImageLevel = null!;
    [Authored] private GameObject m_ImageNormalRank = null!;

    /// <summary>Stands in its place until it is learned.</summary>
    [Authored] private GameObject m_ImageHideRank = null!;
    [Authored] private LevelTextColor m_LevelMasterColor = new();
    [Authored] private LevelTextColor m_LevelNormalColor = new();

    public void Setup(MagicWork magicWork, int rank, bool isHide, MagicIconSpriteSetting magicIconSpriteSetting)
    {
        // Null for two reasons, a caller that hides the rank or a rank without a parameter, and
        // both look the same.
        MagicWork.BattleParameter? parameter = isHide ? null : magicWork.GetParameter(rank);
        bool isShown = parameter is not null;
        m_Icon.GameObject.SetActive(isShown);
        m_TextName.GameObject.SetActive(isShown);
        m_ImageLevel.GameObject.SetActive(isShown);
        m_ImageNormalRank.SetActive(isShown);
        m_ImageHideRank.SetActive(!isShown);
        m_TextRank.Content = rank.ToString(CultureInfo.InvariantCulture);
        // Off by default; only SetLevel turns it on, so a reused icon never keeps the bar of
        // another spell.
        m_ExpBar.GameObject.SetActive(false);
        if (parameter is not null)
        {
            magicIconSpriteSetting.SetIconSprite(m_Icon, magicWork.magicTypeId);
            m_TextName.Content = parameter.name;
            SetLevel(magicWork, parameter);
        }
    }

    private void SetLevel(MagicWork magicWork, MagicWork.BattleParameter parameter)
    {
        bool isHighest = magicWork.IsMaxLevel(parameter.rank);
        LevelTextColor color = isHighest ? m_LevelMasterColor : m_LevelNormalColor;
        m_TextLv.Color = color.textColor;
        m_ImageLevel.Color = color.backColor;
        string? text = isHighest ? Texts.Get("SYSTEM_ICON_MAX") : Texts.Get("SYSTEM_STATUS_LEVEL") + parameter.lv;
        m_TextLv.Content = TextTag.Replace(m_TextLv, text ?? "");
        // Without a next level in the database the bar stays off, even if the rank doesn't count
        // as highest.
        if (!isHighest && FindNext(magicWork.magicTypeId, parameter) is { } next)
        {
            m_ExpBar.GameObject.SetActive(true);
            // The share of the way between two levels: with 100 for this level, 300 for the next
            // and 150 gained, 50 / 200 gives 0.25. The cast comes before the division to keep the
            // fraction, and next.exp has to be above parameter.exp.
            m_ExpBar.Value = (float)(magicWork.magicExp - parameter.exp) / (next.exp - parameter.exp);
        }
    }

    /// <summary>
    /// Stays within the rank: from level 5 of rank 2 it looks for level 6 of rank 2, not for rank
    /// 3. Gives null when there is none, or when the database or the type is missing.
    /// </summary>
    private static PlayerMagic? FindNext(int magicTypeId, MagicWork.BattleParameter parameter) => Database.instance?.playerMagicTypeDictionary?
        .GetValueOrDefault(magicTypeId)?.Values.FirstOrDefault(level => level.rank == parameter.rank && level.lv == parameter.lv + 1);

    /// <summary>
    /// Text and plate colours are picked as a pair, one for the highest level and one for those
    /// before it.
    /// </summary>
    public sealed class LevelTextColor
    {
        [Authored] public Color textColor = Color.White;

        /// <summary>Of the plate below it.</summary>
        [Authored] public Color backColor = Color.White;
    }
}
