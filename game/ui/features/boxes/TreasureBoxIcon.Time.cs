/*
 * Turns seconds into a short localized text for the box icons and the dialog's countdown, choosing
 * the unit by size and dropping smaller ones from an hour up.
 */
using System;

namespace App.UI;

public sealed partial class TreasureBoxIcon
{
    /// <summary>How long something takes, in words.</summary>
    public static class Time
    {
        private const int MINUTE = 60;
        private const int HOUR = 3600;
        private const int DAY = 86400;

        /// <summary>Whole days or hours; below an hour minutes and seconds.</summary>
        public static string ToDHMS(int seconds)
        {
            seconds = Math.Max(seconds, 0);
            int rest = seconds % MINUTE;
            // Divisions round down: 90000 gives 1 D, 7199 gives 1 H, 125 gives 2 M and 5 S, and
            // 120 just 2 M.
            return seconds >= DAY ? Unit(seconds / DAY, "D")
                : seconds >= HOUR ? Unit(seconds / HOUR, "H")
                : seconds < MINUTE ? Unit(seconds, "S")
                : Unit(seconds / MINUTE, "M") + (rest == 0 ? "" : Unit(rest, "S"));
        }

        private static string Unit(int number, string unit) => number + Texts.Get($"SYSTEM_TIME_UNIT_{unit}");
    }
}
