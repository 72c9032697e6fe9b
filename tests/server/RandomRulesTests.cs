/*
 * Plays a long run of random requests on one player and checks after each success that the rules'
 * promises still hold. Each step moves the clock, sometimes the place, begins a new Turn on the
 * stored player and runs one entry of Requests. A success goes through Check and is then saved; a
 * Refusal makes the store forget, and any other exception ends the test. Every choice comes from
 * m_Luck, which the turns share, so one more draw anywhere changes all that follows for the same
 * SEED.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using MasterData;
using Server.Accounts;
using Server.Players;
using Server.Rules;
using Server.Store;
using Server.World;
using Xunit;

namespace Tests.Servers;

/// <summary>Asks for anything at any time, as a game with faults would. What is refused changes nothing, and what holds for every player goes on holding.</summary>
public sealed partial class RandomRulesTests : IDisposable
{
    private const int Morning = 1_775_034_000;

    private readonly Database m_Database = new(folder: null);
    private readonly PlayerStore m_Store;
    private readonly int m_Account;
    private readonly Random m_Luck = new(Read("SEED", 1));
    /// <summary>
    /// Lots of the sections near a box around the start; requests that need a close one filter by
    /// distance from m_Place themselves.
    /// </summary>
    private readonly Lot[] m_Lots = [.. Life.Rules.Country.Sections.Near(new Box(Country.Start, Country.Start).Grown(100)).SelectMany(Life.Rules.Atlas.LotsOf)];
    private readonly string[] m_Lands;

    private Spot m_Place = Country.Start;
    private int m_Now = Morning;
    private Turn m_Turn;

    public RandomRulesTests()
    {
        m_Store = new PlayerStore(m_Database);
        m_Account = new AccountBook(m_Database).Make();
        // Begin fetches the player with m_Store.Of and takes it for granted, so the player has to
        // be added before the first turn.
        m_Store.Add(m_Account, NewPlayer.Make(Life.Rules, m_Account, "はる", 109010101, Morning, m_Luck));
        m_Store.Save();
        m_Turn = Begin();
        m_Lands = [.. m_Lots.SelectMany(lot => Life.Rules.Atlas.IdsAround(lot.Id)).Distinct()];
    }

    /// <summary>
    /// Read through m_Turn, which is replaced at each step, so that no player of an earlier step is
    /// used.
    /// </summary>
    private Player Player => m_Turn.Player;

    public void Dispose() => m_Database.Dispose();

    /// <summary>ACTIONS says how many requests, SEED finds a failure again.</summary>
    [Fact]
    public void WhateverIsAskedTheRulesHold()
    {
        Dictionary<string, Action> requests = Requests();
        // Starts with all names and loses one at its first success. What is left was refused each
        // time or never drawn.
        HashSet<string> refused = [.. requests.Keys];
        for (int i = Read("ACTIONS", 3_000); i > 0; i--)
        {
            // One step in twenty may jump by up to 39,999 seconds, the others by 0 to 59. That is
            // about 1,030 seconds a step, so 3,000 steps pass some 36 days.
            m_Now += m_Luck.Next(m_Luck.Next(20) == 0 ? 40_000 : 60);
            m_Place = m_Luck.Next(4) == 0 ? Any(m_Lots).Block.Centre : m_Place;
            m_Turn = Begin();
            string request = Any([.. requests.Keys]);
            try
            {
                requests[request]();
                // Checked before it is saved, so a state that breaks a rule stops the test before
                // Save is reached.
                Check(request);
                m_Store.Save();
                refused.Remove(request);
            }
            catch (Refusal)
            {
                m_Store.Forget();
            }
        }

        // Some of them need luck.
        Assert.True(refused.Count < requests.Count / 4, $"Always refused: {string.Join(", ", refused)}");
    }

    /// <summary>
    /// A variable that is missing or no number gives the usual value. With ACTIONS at 0 no request
    /// runs, all names stay refused and the test fails.
    /// </summary>
    private static int Read(string name, int usual) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out int number) ? number : usual;

    /// <summary>
    /// m_Now counts seconds and PlaceTime milliseconds; the long factor keeps the product from
    /// overflowing an int.
    /// </summary>
    private Turn Begin() => new Turn(Life.Rules, m_Store.Of(m_Account)!, m_Now, m_Luck) { Place = m_Place, PlaceTime = m_Now * 1000L }.Begin();

    private T Any<T>(IReadOnlyList<T> all) => all.Count > 0 ? all[m_Luck.Next(all.Count)] : throw new Refusal(Code.NotFound);

    /// <summary>
    /// Mixes a copy and takes 0 to most of it, never more than there are: with most 8, three lots
    /// and a draw of 5, all three come. An empty source gives an empty array, where Any would
    /// refuse.
    /// </summary>
    private T[] Some<T>(IEnumerable<T> all, int most)
    {
        T[] mixed = [.. all];
        m_Luck.Shuffle(mixed);
        return mixed[..Math.Min(m_Luck.Next(most + 1), mixed.Length)];
    }

    /// <summary>
    /// Collects all faults before asserting, so one failure shows everything the request upset.
    /// </summary>
    private void Check(string request)
    {
        IReadOnlyDictionary<int, itemDataRecord> items = m_Turn.Tables.Items;
        List<string> faults = [];
        void Hold(bool isSo, string what)
        {
            if (!isSo)
            {
                faults.Add(what);
            }
        }

        Hold(Player.Hp >= 1 && Player.Hp <= Strength.MaxHp(m_Turn), $"{Player.Hp} of {Strength.MaxHp(m_Turn)} HP");
        Hold(Player.Mp >= 0 && Player.Mp <= Strength.MaxMp(m_Turn), $"{Player.Mp} of {Strength.MaxMp(m_Turn)} MP");
        Hold(Player is { Gold: >= 0 and <= 9_999_999, Points: >= 0 and <= 9_999_999, Keys: >= 0 and <= 99, FreeStones: >= 0, PaidStones: >= 0 }, "money");
        Hold(Player.Items.Count <= Player.BagSize, "a full bag");
        Hold(Player.Items.All(item => item.Value.Count > 0 && item.Value.Count <= items[item.Key].LimitCount && Bag.Free(m_Turn, item.Key) >= 0), "counts of items");
        Hold(Player.Pockets.All(pocket => pocket is null || (pocket.Count >= 0 && pocket.Count <= items[pocket.Item].PocketLimitCount)), "pockets");
        Hold(Player.Chests.Count(slot => slot.Kind == SlotKind.Bought) <= 10 && Player.Chests.Count(ChestSlots.IsFrozen) <= 20, "chests");
        // Adds up the area of the blocks again and compares it with the total the player carries
        // along.
        Hold(Player.Blocks.All.Where(block => block.Value.WasOpen).Sum(block => Life.Rules.Atlas.Find(block.Key)!.Area) == Player.OpenedArea, "area");

        // These have to be worked out before OpenIn is emptied. A lazy Select would run only
        // afterwards and compare the second reckoning with itself.
        int[] percents = Array.ConvertAll(m_Lands, land => Lands.Percent(m_Turn, land));
        Player.Blocks.OpenIn = null;
        Hold(percents.SequenceEqual(m_Lands.Select(land => Lands.Percent(m_Turn, land))), "percents of lands");
        // A land at 99 percent passes without a reward; at 100 its id must be among RewardedLands.
        Hold(m_Lands.Zip(percents).All(land => land.Second < 100 || Player.RewardedLands.Contains(land.First)), "a whole land without a reward");
        Hold(Player.Meetings.All(meeting => !meeting.Value.IsGuardian || !Blocks.IsOpen(m_Turn, meeting.Key)), "a guardian on an open block");
        Assert.True(faults.Count == 0, $"After {request} at {m_Now}: {string.Join(", ", faults)}");
    }
}
