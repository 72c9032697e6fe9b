/*
 * Builds the deadline text of event quests by filling the numbered places of a localized template.
 */
using System;
using System.Globalization;
using App.General;
using App.UI;

namespace App.Work;

public static partial class WorkUtilities
{
    /// <summary>The deadline of an event quest in the player's time; empty when there is none.</summary>
    public static string ToQuestLimitTimeText(int limitTime)
    {
        // Without a positive time, a clock or the texts there is nothing to format, so callers get
        // an empty string, not null.
        if (limitTime < 1 || TimeManager.instance is not { } clock || LocalizeManager.instance is not { } texts)
        {
            return string.Empty;
        }

        DateTime limit = clock.UnixTimeToDate(limitTime);
        string text = texts.GetClientText("QUEST_LIST_DELIVERY_PERIOD");
        Fill(0, limit.Year, "D4");
        Fill(1, limit.Month, "D2");
        Fill(2, limit.Day, "D2");
        Fill(3, limit.Hour, "D2");
        Fill(4, limit.Minute, "D2");
        Fill(5, limit.Second, "D2");
        return text;

        // Rewrites the captured text on each call: month 3 turns [VALUE:1] into 03. A place that
        // the template lacks is simply passed over.
        void Fill(int place, int value, string format) =>
            text = text.Replace($"[VALUE:{place}]", value.ToString(format, CultureInfo.InvariantCulture), StringComparison.Ordinal);
    }
}
