using System;
using System.Collections.Generic;
using Server.Players;

namespace Server.Rules;

/// <summary>How often a limited product was bought. The kinds of limits have the tables' numbers.</summary>
internal static class Limits
{
    private const int kForever = 100;
    private const int kWeek = 200;
    private const int kMonth = 300;

    public static int Count(Turn turn, int product, int kind) =>
        turn.Player.Purchases.GetValueOrDefault(product) is { } bought && Span(turn, kind, bought.Last) == Span(turn, kind, turn.Now) ? bought.Count : 0;

    /// <summary>False when it was bought often enough.</summary>
    public static bool TryCount(Turn turn, int product, int kind, int most)
    {
        int count = Count(turn, product, kind);
        if (kind is kForever or kWeek or kMonth && count >= most)
        {
            return false;
        }

        turn.Player.Purchases[product] = new Purchases { Count = count + 1, Last = turn.Now };
        return true;
    }

    /// <summary>Weeks begin on Mondays.</summary>
    private static int Span(Turn turn, int kind, int time) => kind switch
    {
        kWeek => (turn.Rules.DayOf(time) + 3) / 7,
        kMonth => MonthOf(turn, time),
        _ => 0,
    };

    public static int MonthOf(Turn turn, int time)
    {
        DateTime day = DateTime.UnixEpoch.AddDays(turn.Rules.DayOf(time));
        return (day.Year * 12) + day.Month;
    }
}
