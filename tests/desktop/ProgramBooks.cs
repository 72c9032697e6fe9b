using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text.Json.Nodes;
using Server.Players;
using Server.Rules;
using Server.Store;
using Server.World;
using Life = Tests.Servers.Life;

namespace Tests;

/// <summary>What the files of a killed game say about its player.</summary>
internal sealed record ProgramBooks
{
    /// <summary>Five potions for eight stones.</summary>
    public const int PotionSet = 455000002;

    /// <summary>An item that only presents bring.</summary>
    public const int Keepsake = 390000001;

    private const int Potion = 310000001;
    private const int MonsterId = 200017001;

    public string Uuid { get; private init; } = "";

    public string Name { get; private init; } = "";

    public int Gold { get; private init; }

    /// <summary>As many as the player would have had he bought nothing, neither walk stones nor anything for them.</summary>
    public long Worth { get; private init; }

    public long Stones { get; private init; }

    /// <summary>Walk stones that are paid for and wait at the store.</summary>
    public long Waiting { get; private init; }

    /// <summary>Among belongings and presents.</summary>
    public int Keepsakes { get; private init; }

    /// <summary>Still closed, or opened.</summary>
    public long AllChests { get; private init; }

    /// <summary>All that only grows.</summary>
    public (long Rank, int Experience, long Opened, long Blocks) Progress { get; private init; }

    /// <summary>Of the music, as it was saved.</summary>
    public string Volume { get; private init; } = "";

    /// <summary>Opens the files as the game does.</summary>
    /// <returns>Nothing while there is no player.</returns>
    public static ProgramBooks? Read(string folder)
    {
        if (!File.Exists(Path.Combine(folder, "players.db")))
        {
            return null;
        }

        using Database database = new(folder);
        if (database.Ask<string>("PRAGMA integrity_check") is not "ok" and var fault)
        {
            throw new InvalidDataException(fault);
        }

        if (database.List("SELECT account, account FROM players") is not { Count: > 0 } accounts)
        {
            return null;
        }

        Player player = new PlayerStore(database).Of(int.Parse(accounts.Single().Key, CultureInfo.InvariantCulture))!;
        JsonNode settings = JsonNode.Parse(File.ReadAllText(Path.Combine(folder, "preferences.json")))!;
        string[] paid = [.. $"{settings["Store.Purchases"]}".Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static purchase => purchase.Split(' ')[2])];
        long receipts = database.Ask<long>("SELECT count(*) FROM receipts");
        long opened = player.Deeds.Ever.GetValueOrDefault($"{(int)Deed.ChestOpened}");
        return new ProgramBooks
        {
            Uuid = player.Uuid,
            Name = player.Name,
            Gold = player.Gold,
            Stones = player.PaidStones + player.FreeStones,
            Worth = player.PaidStones + player.FreeStones - (50 * receipts) + (8 * Count(player, Potion) / 5),
            Waiting = 50 * paid.Count(token => database.Ask<long>("SELECT count(*) FROM receipts WHERE receipt = $0", token) == 0),
            Keepsakes = Count(player, Keepsake) + player.Presents.Where(static present => present.Item == Keepsake).Sum(static present => present.Count),
            AllChests = player.Chests.Count(static slot => slot.Chest is not null) + opened,
            Progress = (player.RankPoints + player.PendingRankPoints, player.Experience, opened, player.OpenedArea),
            Volume = $"{settings["BGM_VOLUME"]?["Float"]}",
        };
    }

    /// <summary>Fills up what the next start may spend: chests to open, presents, money for the store, and somebody to fight.</summary>
    public static void Prepare(string folder)
    {
        using Database database = new(folder);
        using Transaction transaction = database.Begin();
        PlayerStore store = new(database);
        Player player = store.Of((int)database.Ask<long>("SELECT account FROM players"))!;
        int now = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Turn turn = new(Life.Rules, player, now, new Random());
        player.Spent = 0;
        player.FreeStones = 100;
        player.Items.Remove(Potion);
        player.Items.Remove(Keepsake);
        player.Presents.Clear();
        for (int i = 0; i < 10; i++)
        {
            player.Presents.Add(new Present { Id = turn.NewId(), Item = Keepsake, Count = 1, Until = now + 3600 });
        }

        // None with potions, which tell of sets.
        int kind = turn.Tables.Chests.Values.First(static chest => !new[] { chest.ItemId1, chest.ItemId2, chest.ItemId3, chest.ItemId4, chest.ItemId5 }.Contains(Potion)).Id;
        foreach (ChestSlot slot in player.Chests.Where(static slot => slot.Chest is null))
        {
            slot.Chest = new Chest { Id = turn.NewId(), Kind = kind, Started = now - 60, Seconds = 1 };
        }

        Lot lot = OpenedBlocks.Neighborhoods.First().MinBy(static lot => lot.DistanceTo(Country.Start))!;
        BlockRecord block = player.Blocks.Change(lot.Id);
        (block.IsOpen, block.WasOpen) = (true, true);
        player.Meetings[lot.Id] = new Meeting { Ticket = turn.NewId(), Monster = MonsterId, Until = now + 3600 };
        store.Save();
        transaction.Commit();
    }

    private static int Count(Player player, int item) => player.Items.GetValueOrDefault(item)?.Count ?? 0;
}
