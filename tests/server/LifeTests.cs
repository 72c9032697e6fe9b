/*
 * Runs simulated lives and checks that level, rank and deeds land within fixed ranges, after one
 * hour for five seeds and after thirty days for one. Check is called after each walk in those
 * tests to hold the player to limits that do not depend on luck. A third test stores a player,
 * makes the store forget it and compares what is loaded with what was saved.
 */
using System.Linq;
using System.Text.Json;
using App.Network.Entity.Battle;
using Server.Accounts;
using Server.Players;
using Server.Rules;
using Server.Store;
using Server.World;
using Xunit;

namespace Tests.Servers;

/// <summary>Whole lives by the rules alone. The figures are those that the tables were balanced for.</summary>
public sealed class LifeTests
{
    /// <summary>
    /// Counted in seconds like Day, so that days can be added to it.
    /// </summary>
    private const int Morning = 1_775_034_000;
    private const int Day = 24 * 3600;

    [Fact]
    public void TheFirstHourBringsSomethingOfEverything()
    {
        // Several seeds, because the ranges must hold for different luck.
        foreach (int seed in Enumerable.Range(1, 5))
        {
            Life life = new(seed, Morning);
            life.Walk(60, Country.Start, 3_000);
            Assert.InRange(life.Level, 8, 13);
            Assert.InRange(life.Rank, 4, 7);
            Assert.InRange(Done(life, Deed.BlockOpened), 50, 160);
            Assert.InRange(Done(life, Deed.FightWon), 8, 27);
            Assert.InRange(Done(life, Deed.ChestOpened), 1, 12);
            Assert.NotEmpty(life.Player.Shops);
            Check(life);
        }
    }

    [Fact]
    public void AMonthPassesInSeconds()
    {
        Life life = new(1, Morning);
        for (int day = 0; day < 30; day++)
        {
            // The circle grows by 100 metres a day, from 1,500 to 4,400.
            life.Walk(62, Country.Start, 1_500 + (day * 100));
            Check(life);
            // The walk has used 3,720 seconds, and the other 82,680 complete the day, so each walk
            // starts at the same hour.
            life.Wait(Day - (62 * 60));
        }

        Assert.InRange(life.Level, 24, 28);
        Assert.InRange(life.Rank, 11, 14);
        Assert.InRange(Done(life, Deed.NeighborhoodOpen), 5, 40);
        // After thirty full days the time stands on the thirty-first, and the turn built to ask
        // for the count falls on that day.
        Assert.Equal(31, Done(life, Deed.DayPlayed));
        // Thirty walks of 62 minutes at 80 metres a minute make 148,800 metres; blocked steps take
        // some away.
        Assert.InRange(Done(life, Deed.Metre), 130_000, 155_000);
        Assert.True(Thank(life));
        // No time has passed since the first call, so there is no gold to receive again.
        Assert.False(Thank(life));
    }

    [Fact]
    public void NothingOfAPlayerIsForgottenByTheFile()
    {
        Life life = new(3, Morning);
        life.Walk(60, Country.Start, 3_000);
        Player player = life.Player;
        // Set by hand because the walk finishes its fights, and these fields would otherwise go
        // through the store untested.
        player.Fight = new Fight { Id = "f", Monster = 200017001, MonsterLeft = new MonsterResuming { hp = 5, commandTimes = [1, 2] } };
        player.Ailment = new Boost { Id = 241000001, Since = Morning, Seconds = 0 };
        string before = Write(player);
        using Database database = new(folder: null);
        int account = new AccountBook(database).Make();
        PlayerStore store = new(database);
        store.Add(account, player);
        store.Save();
        store.Forget();
        // Another object shows that the player was read back from the database and not handed out
        // from memory.
        Assert.NotSame(player, store.Of(account));
        Assert.Equal(before, Write(store.Of(account)!));

        static string Write(Player player)
        {
            // The serializer leaves out fields unless told otherwise, and a lost field would then
            // go unnoticed. Blocks are sorted by key so that loading order makes no difference.
            JsonSerializerOptions fields = new() { IncludeFields = true };
            return JsonSerializer.Serialize(player, fields) + JsonSerializer.Serialize(player.Blocks.All.OrderBy(block => block.Key), fields);
        }
    }

    private static bool Thank(Life life) => TownThanks.Receive(life.Turn()).regularBonus is { reward.gold: > 0 };

    private static long Done(Life life, Deed deed) => Deeds.Ever(life.Turn(), deed);

    /// <summary>What holds whatever happens.</summary>
    private static void Check(Life life)
    {
        Turn turn = life.Turn();
        Player player = turn.Player;
        Assert.InRange(player.Hp, 1, Strength.MaxHp(turn));
        Assert.InRange(player.Mp, 0, Strength.MaxMp(turn));
        Assert.True(player.Gold >= 0 && player.Points >= 0 && player.FreeStones >= 0 && player.Keys >= 0);
        Assert.True(player.Items.Count <= player.BagSize);
        // The lower limit of one means that an item that is used up must leave the bag, not stay
        // with a count of zero.
        Assert.All(player.Items, item => Assert.InRange(item.Value.Count, 1, turn.Tables.Items[item.Key].LimitCount));
        Assert.All(player.Items.Keys, item => Assert.True(Bag.Free(turn, item) >= 0));
        // OpenedArea is a running total, so it is compared with the sum over all blocks that were
        // ever open.
        Assert.Equal(player.Blocks.All.Where(block => block.Value.WasOpen).Sum(block => Life.Rules.Atlas.Find(block.Key)!.Area), player.OpenedArea);
    }
}
