/*
 * Fills one row of the magic window for a single rank, in one of three states: learned, next to
 * learn, or still further off. Setup decides this by comparing the rank with the highest learned
 * one, and calls ShowLevel only for a learned spell. Both look up neighbours in the array of
 * levels, so it must be sorted by rank and then by level, as MagicDetailWindow does.
 */
using System;
using System.Globalization;
using App.Data;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.MagicCustomization;

/// <summary>One rank of a type of magic: its spell, or how to learn it.</summary>
public sealed class MagicDetailItem : Component
{
    private static readonly Color UNKNOWN_IMAGE_COLOR = new(0.5f, 0.5f, 0.5f);

    [Authored] private Image m_ImageIcon = null!;
    [Authored] private GameObject m_Veil = null!;
    [Authored] private Image m_ImageRank = null!;
    [Authored] private Image m_ImageLevel = null!;
    [Authored] private Text m_TextRank = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextLevel = null!;
    [Authored] private Text m_TextMP = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextLearnRequiremen = null!;
    [Authored] private Slider m_SliderExp = null!;
    [Authored] private GameObject m_ObjectLearnRequirement = null!;
    [Authored] private GameObject m_ObjectUnderLine = null!;

    /// <summary>What only a learned spell shows.</summary>
    [Authored] private GameObject[] m_HiddenObjectArray = [];
    [Authored] private MagicDetailMiniIcon.LevelTextColor m_ColorNormalLevel = new();
    [Authored] private MagicDetailMiniIcon.LevelTextColor m_ColorMaxLevel = new();
    [Authored] private Color m_ColorActiveRank;
    [Authored] private Color m_ColorDeactiveRank;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSetting = null!;

    /// <param name="work">The type.</param>
    /// <param name="levels">All levels of the type, by rank.</param>
    /// <param name="rank">The one to show.</param>
    /// <param name="highest">The highest rank that the player has learned; 0 for none.</param>
    /// <param name="isLast">No other row comes below.</param>
    public void Setup(MagicWork work, PlayerMagic[] levels, int rank, int highest, bool isLast)
    {
        // A null spell means not learned, and everything below goes by that. With highest 0 this
        // holds for each rank from 1 on.
        MagicWork.BattleParameter? spell = rank <= highest ? work.GetParameter(rank) : null;
        Array.ForEach(m_HiddenObjectArray, shown => shown.SetActive(spell is not null));
        m_MagicIconSpriteSetting.SetIconSprite(m_ImageIcon, work.magicTypeId);
        m_ImageIcon.Color = spell is null ? UNKNOWN_IMAGE_COLOR : Color.White;
        m_Veil.SetActive(spell is null);
        m_ImageRank.Color = spell is null ? m_ColorDeactiveRank : m_ColorActiveRank;
        m_TextRank.Content = rank.ToString(CultureInfo.InvariantCulture);
        m_TextName.Content = spell?.name ?? Texts.Get("SYSTEM_STATUS_NAME_UNKNOWN");
        m_ObjectUnderLine.SetActive(!isLast);
        // For an unknown spell these texts keep what they had. Rows are used again for other
        // types, so m_HiddenObjectArray has to cover them, or the old words would show.
        if (spell is not null)
        {
            m_TextMP.Content = Texts.Get("SYSTEM_STATUS_MP_COST") + spell.magicPower;
            m_TextDescription.Content = TextTag.Replace(m_TextDescription, spell.description);
            ShowLevel(work, levels, spell);
        }

        // Only of the next spell it can be said what it takes.
        bool isNext = highest > 0 && rank == highest + 1;
        m_ObjectLearnRequirement.SetActive(isNext);
        if (isNext)
        {
            // The entry just before the first one of this rank is the last level of the rank
            // below. With levels (1,1), (1,2), (1,3), (2,1) and rank 2, the index is 3 and the
            // entry before it is (1,3), so level 3 of that spell is named. As highest is above 0,
            // there is a lower rank to step back to.
            PlayerMagic before = levels[Array.FindIndex(levels, level => level.rank == rank) - 1];
            string name = LocalizeManager.instance!.GetServerText(Database.instance!.GetCommand(before.commandId)?.nameId ?? 0);
            m_TextLearnRequiremen.Content = TextTag.Replace(m_TextLearnRequiremen, Texts.Get("MAGIC_EDIT_LEARN_LV", name, Texts.Get("SYSTEM_STATUS_LEVEL") + before.lv));
        }
    }

    private void ShowLevel(MagicWork work, PlayerMagic[] levels, MagicWork.BattleParameter spell)
    {
        bool isHighest = work.IsMaxLevel(spell.rank);
        MagicDetailMiniIcon.LevelTextColor color = isHighest ? m_ColorMaxLevel : m_ColorNormalLevel;
        (m_TextLevel.Color, m_ImageLevel.Color) = (color.textColor, color.backColor);
        m_TextLevel.Content = isHighest ? Texts.Get("SYSTEM_ICON_MAX") : Texts.Get("SYSTEM_STATUS_LEVEL") + spell.lv;
        m_SliderExp.GameObject.SetActive(!isHighest);
        if (!isHighest)
        {
            // The entry after the current one tells where the next level begins. For the last
            // entry this would reach past the end, so IsMaxLevel has to be true there.
            int next = levels[Array.FindIndex(levels, level => level.rank == spell.rank && level.lv == spell.lv) + 1].exp;
            // Shows the share of the way from this level to the next: with 150 gained, this level
            // at 100 and the next at 300, it is 50 / 200 = 0.25. Max keeps the divisor from being
            // 0 when both need the same.
            m_SliderExp.Value = (float)(work.magicExp - spell.exp) / Math.Max(next - spell.exp, 1);
        }
    }
}
