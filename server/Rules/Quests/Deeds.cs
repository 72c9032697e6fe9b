using System.Collections.Generic;
using System.Globalization;
using Server.Players;

namespace Server.Rules;

/// <summary>What quests count; the numbers are those of the tables.</summary>
public enum Deed
{
    Level = 1,
    BlockOpened = 3,
    ItemDrip = 5,
    DayPlayed = 6,
    MonsterDrip = 10,
    FightWon = 11,
    MonsterBeaten = 12,
    Metre = 13,
    Bought = 15,
    ShopLevel = 16,
    ChestOpened = 19,
    NeighborhoodOpen = 20,

    /// <summary>No quest asks for it; there are only so many a day.</summary>
    ChestFound = 100,
}

/// <summary>Counts what the player does, for the quests of the day and for those of a life.</summary>
public static class Deeds
{
    public static void Count(Turn turn, Deed deed, long amount = 1, int target = 0)
    {
        DeedBook book = turn.Player.Deeds;
        string key = Key(deed, target);
        book.Ever[key] = book.Ever.GetValueOrDefault(key) + amount;
        book.Today[key] = book.Today.GetValueOrDefault(key) + amount;
    }

    public static long Today(Turn turn, Deed deed, string target = "0") => Find(turn, turn.Player.Deeds.Today, deed, target);

    public static long Ever(Turn turn, Deed deed, string target = "0") => Find(turn, turn.Player.Deeds.Ever, deed, target);

    private static long Find(Turn turn, Dictionary<string, long> counts, Deed deed, string target)
    {
        int id = int.TryParse(target, CultureInfo.InvariantCulture, out int number) ? number : 0;
        return deed switch
        {
            Deed.Level => Strength.Level(turn).Lv,
            Deed.ShopLevel => TownShops.Level(turn, id),
            _ => counts.GetValueOrDefault(Key(deed, id)),
        };
    }

    private static string Key(Deed deed, int target) => target == 0 ? $"{(int)deed}" : $"{(int)deed} {target}";
}
