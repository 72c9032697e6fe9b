/*
 * Fills four panels of the player status screen with numbers read from GameWork and PlayerWork.
 * View.Setup hands each panel its work object, and the panel copies the values into its labels and
 * sliders in one pass. Nothing here listens for changes, so a value that changes later shows only
 * after another Setup. The panels share no state, only the outer class's Write and MaxL.
 */
using System;
using System.Globalization;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.PlayerStatus;

/// <content>The panels, each filled once.</content>
public sealed partial class View
{
    /// <summary>More than this no label shows.</summary>
    private const long MaxL = 9999999;

    /// <summary>
    /// The invariant culture keeps digits and separators alike whatever language the device is set
    /// to. With "D" 1234567 gives 1234567, with "N0" it gives 1,234,567. An int argument widens to
    /// long.
    /// </summary>
    private static string Write(long value, string format = "D") => value.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>What the next bonus for open blocks will bring.</summary>
    private sealed class OpenBonusStatus
    {
        [Authored] private Text m_VMPValueText = null!;
        [Authored] private Text m_GoldValueText = null!;
        [Authored] private Text m_ExpValueText = null!;

        public void Setup(GameWork work)
        {
            m_VMPValueText.Content = Write(work.nextRegularBlockBonusVmp);
            m_GoldValueText.Content = Write(work.nextRegularBlockBonusGold);
            m_ExpValueText.Content = Write(work.nextRegularBlockBonusLvExp);
        }
    }

    /// <summary>Rank, level and strength. What something makes larger or smaller for a time has a colour of its own.</summary>
    private sealed class PlayerStatus
    {
        [Authored] private Slider m_SliderRankExp = null!;
        [Authored] private Slider m_SliderLvExp = null!;
        [Authored] private Text m_TextRank = null!;
        [Authored] private Text m_TextLv = null!;
        [Authored] private Text m_TextMaxHp = null!;
        [Authored] private Text m_TextMaxMp = null!;
        [Authored] private Text m_TextAttack = null!;
        [Authored] private Text m_TextDefence = null!;
        [Authored] private Text m_TextTotalAttack = null!;
        [Authored] private Text m_TextTotalDefence = null!;
        [Authored] private Color m_ColorDefault;
        [Authored] private Color m_ColorPlus;
        [Authored] private Color m_ColorMinus;

        public void Setup(PlayerWork player)
        {
            WorkUtilities.CalculateRank(out int rank, out long rankNumerator, out long rankDenominator, player.rankExp);
            // The cast comes before the division; two whole numbers would give 0 until the rank is
            // full. 30 of 120 gives 0.25.
            m_SliderRankExp.Value = (float)rankNumerator / rankDenominator;
            m_TextRank.Content = Write(rank);
            WorkUtilities.CalculateLv(out int lv, out int lvNumerator, out int lvDenominator, player.lvExp);
            m_SliderLvExp.Value = (float)lvNumerator / lvDenominator;
            m_TextLv.Content = Write(lv);
            Show(m_TextMaxHp, player.maxHp, player.maxHpWithoutOverride);
            Show(m_TextMaxMp, player.maxMp, player.maxMpWithoutOverride);
            // The base labels take the single parameter, with a translated word before it; the
            // total labels below take the player's computed attack and defence.
            m_TextAttack.Content = WriteBase(player.GetParameter(ParameterType.Attack));
            m_TextDefence.Content = WriteBase(player.GetParameter(ParameterType.Defence));
            m_TextTotalAttack.Content = Write(player.attackUI);
            m_TextTotalDefence.Content = Write(player.defence);
        }

        private static string WriteBase(int value) => $"{Texts.Get("PLAYER_STATUS_BASE")} {Write(value)}";

        private void Show(Text text, int value, int usual)
        {
            text.Content = Write(value);
            // The colour follows from comparing the value in force with the one without override:
            // 120 against 100 takes the plus colour, 80 the minus colour, and 100 the default. The
            // default is set explicitly, so that a colour from an earlier Setup doesn't stay.
            text.Color = value > usual ? m_ColorPlus : value < usual ? m_ColorMinus : m_ColorDefault;
        }
    }

    /// <summary>What the player owns.</summary>
    private sealed class Status
    {
        [Authored] private Text m_TextWalkStone = null!;
        [Authored] private Text m_TextVmp = null!;
        [Authored] private Text m_TextGold = null!;

        public void Setup(GameWork work)
        {
            // Only the label is capped, the work object keeps its value: 12345678 shows as
            // 9999999.
            m_TextWalkStone.Content = Write(Math.Min(work.walkStone, MaxL));
            m_TextVmp.Content = Write(Math.Min(work.vmp, MaxL));
            m_TextGold.Content = Write(work.gold);
        }
    }

    /// <summary>How far the player has come, in the proper sense.</summary>
    private sealed class Records
    {
        private const float Kilometre = 1000;

        [Authored] private Text m_TextTotalMoveDistance = null!;
        [Authored] private Text m_TextTotalPaintArea = null!;
        [Authored] private Text m_TextMaxBlockArea = null!;

        public void Setup(GameWork work)
        {
            // The divisor is a float, so the fraction survives: 1234 shows as 1.234. The three
            // decimals are there even when they are zeros.
            m_TextTotalMoveDistance.Content = (work.totalMoveDistance / Kilometre).ToString("F3", CultureInfo.InvariantCulture);
            m_TextTotalPaintArea.Content = Write(work.totalBlockArea, "N0");
            m_TextMaxBlockArea.Content = Write(work.maxBlockArea, "N0");
        }
    }
}
