using System;
using System.Collections.Generic;
using Xunit;

namespace Tests;

/// <summary>A month of a player's life. Each evening the game starts anew, and knows all that it knew.</summary>
public sealed class MonthTests() : ResidentTest(ReadLength("SEED", 1))
{
    /// <summary>Those that are open from the first day on.</summary>
    private const int EverydayScreens = 9;

    /// <summary>DAYS says how long, METRES how far each day's walk is, and SEED who lives.</summary>
    [Fact]
    public void EachEveningGameAndServersAgree()
    {
        int days = ReadLength("DAYS", 1), metres = ReadLength("METRES", 150);
        for (int day = 1; day <= days; day++)
        {
            Walk(metres, 1500 + (100 * day));
            SpendEvening(day);
            Compare("map", static servers => servers.CompareRecords());
            SortedDictionary<string, string> evening = GameState.Read();
            PlayAnew();
            ReturnToMap();
            Agree("restart", GameState.Compare(evening, GameState.Read()));
            Compare("restart", static servers => servers.ComparePlayer());
            Console.WriteLine($"Day {day}: {DescribeLife()}");
            Sleep();
        }

        Assert.Empty(Disagreements);
        Assert.True(Visited.Count >= EverydayScreens && App.Work.GameWork.instance!.playerWork is { lv: > 1, rank: > 0 }, $"{string.Join(' ', Visited)}. {Describe()}");
    }
}
