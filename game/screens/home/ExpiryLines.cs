/*
 * Turns the seconds a timer has left into one line of the information feed, worded in the largest
 * unit that fits at least once. Both methods choose the line by the time left, AddTreasureBox by
 * the timer's name as well, and with nothing left they report the end itself. They keep no state,
 * and without an InformationLogManager nothing is written.
 */
using System;
using App.UI;
using App.Work;

namespace App.Sequence.Home;

/// <summary>Tells beforehand what runs out: in days, later in hours, at last in minutes.</summary>
internal static class ExpiryLines
{
    private const int Day = 86400;
    private const int Hour = 3600;
    private const int Minute = 60;

    public static void AddEfficacy(EfficacyIconType type, string name, int seconds)
    {
        InformationLogManager? log = InformationLogManager.instance;
        switch (seconds)
        {
            // Whole units, rounded down: 86400 to 172799 seconds give 1 day, 86399 gives 23 hours.
            // The cases must stay in this order, for a day also passes the test for hours.
            case >= Day:
                log?.AddEfficacyAfterDays(type, name, seconds / Day);
                break;
            case >= Hour:
                log?.AddEfficacyAfterHours(type, name, seconds / Hour);
                break;
            // 1 to 3599 seconds come here, so the number runs from 0 to 59.
            case > 0:
                log?.AddEfficacyAfterMinutes(type, name, seconds / Minute);
                break;
            default:
                log?.AddEfficacyFinish(type, name);
                break;
        }
    }

    /// <param name="eventName">What the timer was set for.</param>
    /// <param name="type">The kind of box.</param>
    /// <param name="seconds">What is left.</param>
    /// <param name="onClickOpen">The player touches the line about a box that can be opened.</param>
    public static void AddTreasureBox(string eventName, int type, int seconds, Action onClickOpen)
    {
        if (InformationLogManager.instance is not { } log)
        {
            return;
        }

        (int days, int hours, int minutes) = (seconds / Day, seconds / Hour, seconds / Minute);
        // Each figure is the whole time in that unit, not a remainder: 90000 seconds give 1 day,
        // 25 hours and 1500 minutes, and the first case that holds reports the 1 day. A name not
        // listed writes no line.
        switch (eventName)
        {
            case "TreasureBox-Lost" when days > 0:
                log.AddTreasureBoxDisappearAfterDays(type, days);
                break;
            case "TreasureBox-Lost" when hours > 0:
                log.AddTreasureBoxDisappearAfterHours(type, hours);
                break;
            case "TreasureBox-Lost" when seconds > 0:
                log.AddTreasureBoxDisappearAfterMinutes(type, minutes);
                break;
            // Zero or less arrives here, the three tests above having failed.
            case "TreasureBox-Lost":
                log.AddTreasureBoxHasDisappeared(type);
                break;
            case "TreasureBox-Open" when days > 0:
                log.AddTreasureBoxCanBeOpenAfterDays(type, days);
                break;
            case "TreasureBox-Open" when hours > 0:
                log.AddTreasureBoxCanBeOpenAfterHours(type, hours);
                break;
            case "TreasureBox-Open" when seconds > 0:
                log.AddTreasureBoxCanBeOpenAfterMinutes(type, minutes);
                break;
            case "TreasureBox-Open":
                log.AddTreasureBoxCanBeOpened(type, onClickOpen);
                break;
            case "TreasureBoxSlot-Lost" when days > 0:
                log.AddTreasureBoxSlotDisappearAfterDays(days);
                break;
            case "TreasureBoxSlot-Lost" when hours > 0:
                log.AddTreasureBoxSlotDisappearAfterHours(hours);
                break;
            case "TreasureBoxSlot-Lost" when seconds > 0:
                log.AddTreasureBoxSlotDisappearAfterMinutes(minutes);
                break;
            case "TreasureBoxSlot-Lost":
                log.AddTreasureBoxSlotHasDisappeared();
                break;
        }
    }
}
