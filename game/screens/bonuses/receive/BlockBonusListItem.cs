/*
 * Fills one row of the bonus list with a date and three amounts, and keeps none of it, so a row
 * can be set up again for another entry.
 */
using System.Globalization;
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>One bonus: its day and what it brought.</summary>
public sealed class BlockBonusListItem : Component
{
    [Authored] private Text m_DateText = null!;
    [Authored] private Text m_VMPValueText = null!;
    [Authored] private Text m_GoldValueText = null!;
    [Authored] private Text m_EXPValueText = null!;

    public void Setup(RegularBonusHistoryWork work)
    {
        // 2020/1/31 gives three parts, put into the text in that order; any other form is shown as
        // it came.
        string[] date = work.date.Split('/');
        m_DateText.Content = date.Length == 3 ? Texts.Get("OPEN_BONUS_DATE_TEXT", date[0], date[1], date[2]) : work.date;
        m_VMPValueText.Content = Write(work.vmp);
        m_GoldValueText.Content = Write(work.gold);
        m_EXPValueText.Content = Write(work.lvExp);
    }

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
