using System;
using System.Collections.Generic;
using Server.Players;

namespace Server.Rules;

/// <summary>How often a limited product was bought. The kinds of limits have the tables' numbers.</summary>
internal static class Limits
{
    private const int Forever = 100;
    private const int Week = 200;
    private const int Month = 300;

    public static int Count(Turn turn, int product, int kind) =>
        turn.Player.Purchases.GetValueOrDefault(product) is { } bought && Span(turn, kind, bought.Last) == Span(turn, kind, turn.Now) ? bought.Count : 0;

    /// <summary>How often it can still be bought; what has no limit keeps the table's number.</summary>
    public static int Left(Turn turn, int product, int kind, int most) =>
        IsLimited(kind) ? Math.Max(0, most - Count(turn, product, kind)) : most;

    /// <summary>False when it was bought often enough.</summary>
    public static bool TryAdd(Turn turn, int product, int kind, int most)
    {
        if (IsLimited(kind) && Left(turn, product, kind, most) == 0)
        {
            return false;
        }

        Add(turn, product, kind);
        return true;
    }

    public static void Add(Turn turn, int product, int kind) =>
        turn.Player.Purchases[product] = new Purchases { Count = Count(turn, product, kind) + 1, Last = turn.Now };

    private static bool IsLimited(int kind) => kind is Forever or Week or Month;

    /// <summary>Weeks begin on Mondays.</summary>
    private static int Span(Turn turn, int kind, int time) => kind switch
    {
        Week => (turn.Rules.DayOf(time) + 3) / 7,
        Month => MonthOf(turn, time),
        _ => 0,
    };

    public static int MonthOf(Turn turn, int time)
    {
        DateTime day = DateTime.UnixEpoch.AddDays(turn.Rules.DayOf(time));
        return (day.Year * 12) + day.Month;
    }
}
