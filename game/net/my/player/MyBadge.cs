/*
 * Asks the server for badge counts, naming each wanted kind in the query of a single GET.
 */
using System;
using System.Linq;
using App.Network.Entity.Badge;

namespace App.Network.Service.My;

/// <summary>The badges of the menu.</summary>
public sealed class MyBadge() : MyRequest("/my/badge")
{
    /// <summary>Which counts to get.</summary>
    public enum Filter
    {
        ChallengeQuest = 0,
        EventQuest = 1,
        DailyQuest = 2,
        TreasureBox = 3,
        PresentBox = 4,
        All = 5,
    }

    public void BadgeCountGet(Filter filterEnum, Action<BadgeCountResult>? onSuccess)
    {
        // All is never sent itself: it becomes the five other filters, so a member added to the
        // enum joins it unasked.
        Filter[] filters = filterEnum == Filter.All ? [.. Enum.GetValues<Filter>().Where(filter => filter != Filter.All)] : [filterEnum];
        Begin("badgeCount", string.Join('&', filters.Select(filter => $"filters[]={ToWord(filter)}")));
        GetJson(Data(onSuccess), null);
    }
}
