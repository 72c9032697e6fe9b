/*
 * Lists the draws open to a player and carries them out. The two list methods pick the rows, and
 * Sort orders them and turns them into an array. The two draw methods check and take the price
 * first, then let Draw choose one of five weighted products and hand it to Bag.Add. AddDrops fills
 * the Drops of a monster's record, which ListMonsters shows and DripMonster spends. All state lies
 * in the turn's player, and chance comes from the turn's Luck.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Draws by weight, paid with what was gathered: materials and gold for things, a monster's drops for things or its friendship.</summary>
public static class Drips
{
    /// <summary>The wire has no room for more.</summary>
    private const int MostDrops = sbyte.MaxValue;

    /// <summary>Drips whose material the player has or has had. They are new only once: no request tells that he has seen them.</summary>
    public static Wire.ItemDrip.ItemDrip[] ListItems(Turn turn, string order)
    {
        // A drip gets into this set by being listed while some of its material is free; from then
        // on it is listed even with none left.
        HashSet<int> seen = turn.Player.SeenDrips;
        // Sort returns a finished array, so every isNew is settled before the set grows below.
        // With a lazy sequence the rows could be worked out after that and none would be new.
        Wire.ItemDrip.ItemDrip[] drips = Sort(order,
            turn.Tables.ItemDrips.Where(drip => seen.Contains(drip.Id) || Bag.Free(turn, Material(turn, drip)) > 0).Select(drip =>
            (drip.SortNum,
                IsNew: !seen.Contains(drip.Id),
                CanDrip: Bag.Free(turn, Material(turn, drip)) >= drip.RequiredEnergy1 && turn.Player.Gold >= drip.UseGold,
                Row: new Wire.ItemDrip.ItemDrip { id = drip.Id, count = Bag.Free(turn, Material(turn, drip)), isNew = !seen.Contains(drip.Id) })));
        seen.UnionWith(drips.Select(drip => drip.id));
        return drips;
    }

    /// <summary>
    /// A monster without a record fits neither pattern and drops out, which is why the record can
    /// be used without a null check afterwards. One that was beaten but has no drops left still
    /// shows, with energy 0. Unlike ListItems this changes nothing: IsNew stays until DripMonster
    /// clears it.
    /// </summary>
    public static Wire.MonsterDrip.MonsterDrip[] ListMonsters(Turn turn, string order) => Sort(order,
        turn.Tables.MonsterDrips.Select(drip => (drip, record: Record(turn, drip))).Where(pair => pair.record is { Drops: > 0 } or { Wins: > 0 }).Select(pair =>
        (pair.drip.SortNum,
            pair.record!.IsNew,
            CanDrip: pair.record.Drops >= pair.drip.RequiredEnergy1,
            Row: new Wire.MonsterDrip.MonsterDrip { id = pair.drip.Id, energy = (sbyte)Math.Min(pair.record.Drops, MostDrops), isNew = pair.record.IsNew })));

    public static Wire.ItemDrip.ItemDripResult DripItem(Turn turn, int id)
    {
        itemDripRecord drip = turn.Tables.ItemDrips.FirstOrDefault(drip => drip.Id == id) ?? throw new Refusal(Code.NotFound);
        int material = Material(turn, drip);
        // Gold is looked at first because TryTake already takes the material. The other way round,
        // a player short of gold would lose material to a refused draw.
        if (turn.Player.Gold < drip.UseGold || !Bag.TryTake(turn, material, drip.RequiredEnergy1))
        {
            throw new Refusal(Code.NotFound);
        }

        Wallet.PayGold(turn, drip.UseGold);
        Deeds.Count(turn, Deed.ItemDrip);
        (int item, int count) = Draw(turn, (drip.ItemId1, drip.ItemValue1, drip.Weight1), (drip.ItemId2, drip.ItemValue2, drip.Weight2),
            (drip.ItemId3, drip.ItemValue3, drip.Weight3), (drip.ItemId4, drip.ItemValue4, drip.Weight4), (drip.ItemId5, drip.ItemValue5, drip.Weight5));
        Gain gain = Bag.Add(turn, item, count);
        return new Wire.ItemDrip.ItemDripResult
        {
            id = item,
            count = count,
            usedItemCount = drip.RequiredEnergy1,
            remainingItemCount = Bag.Free(turn, material),
            usedGold = drip.UseGold,
            remainingGold = turn.Player.Gold,
            presentBox = gain.IsPresent,
            isNew = gain.IsNew,
            destroyedCount = gain.Destroyed,
        };
    }

    /// <summary>There is always a thing; sometimes the monster comes along.</summary>
    public static Wire.MonsterDrip.MonsterDripResult DripMonster(Turn turn, int id)
    {
        monsterDripRecord drip = turn.Tables.MonsterDrips.FirstOrDefault(drip => drip.Id == id) ?? throw new Refusal(Code.NotFound);
        // No record and too few drops are refused alike, before anything is changed.
        if (Record(turn, drip) is not { } record || record.Drops < drip.RequiredEnergy1)
        {
            throw new Refusal(Code.NotFound);
        }

        record.Drops -= drip.RequiredEnergy1;
        record.IsNew = false;
        Deeds.Count(turn, Deed.MonsterDrip);
        (int item, int count) = Draw(turn, (drip.ItemId1, drip.ItemValue1, drip.Weight1), (drip.ItemId2, drip.ItemValue2, drip.Weight2),
            (drip.ItemId3, drip.ItemValue3, drip.Weight3), (drip.ItemId4, drip.ItemValue4, drip.Weight4), (drip.ItemId5, drip.ItemValue5, drip.Weight5));
        Gain gain = Bag.Add(turn, item, count);
        Wire.MonsterDrip.JoinedMonster? friend = null;
        // This chance is a percentage of its own, rolled after the product and independent of the
        // five weights.
        if (turn.IsLucky(drip.FriendMonsterRate))
        {
            MonsterRecord joined = MonsterBook.Open(turn, drip.FriendMonsterId);
            // The old number of friends is compared before it goes up: from 0 to 1 the monster is
            // new, from 1 to 2 it is not.
            friend = new Wire.MonsterDrip.JoinedMonster { id = drip.FriendMonsterId, isNew = joined.Friends++ == 0 };
            Looks.Earn(turn);
        }

        return new Wire.MonsterDrip.MonsterDripResult
        {
            product = new Wire.MonsterDrip.MonsterDripProduct
            {
                item = new Wire.MonsterDrip.GeneratedItem { id = item, count = count, isNew = gain.IsNew },
                monster = friend,
            },
            usedEnergy = drip.RequiredEnergy1,
            remainingEnergy = record.Drops,
            presentBox = gain.IsPresent,
            destroyedCount = gain.Destroyed,
        };
    }

    /// <summary>Drops of a beaten monster, as many as its drip holds.</summary>
    public static void AddDrops(Turn turn, int monster, int count)
    {
        // A monster whose DripId matches no drip gets nothing, and no record is opened for it. An
        // id that is missing from the monster table throws.
        if (turn.Tables.MonsterDrips.FirstOrDefault(drip => drip.Id == turn.Tables.Monsters[monster].DripId) is { } drip)
        {
            MonsterRecord record = MonsterBook.Open(turn, monster);
            // The lower of the two limits wins. With 120 drops, 10 more and a LimitEnergy of 200,
            // the sum of 130 is cut to 127.
            record.Drops = Math.Min(record.Drops + count, Math.Min(drip.LimitEnergy, MostDrops));
        }
    }

    /// <summary>
    /// Finds the way back from a drip to the first monster that names it. First throws if no
    /// monster does, so each monster drip in the tables needs one. The result is null when the
    /// player has no record of that monster.
    /// </summary>
    private static MonsterRecord? Record(Turn turn, monsterDripRecord drip) =>
        turn.Player.Monsters.GetValueOrDefault(turn.Tables.Monsters.Values.First(monster => monster.DripId == drip.Id).Id);

    /// <summary>
    /// The material is the item that names this drip in its DripId; as with monsters, a drip
    /// without one throws.
    /// </summary>
    private static int Material(Turn turn, itemDripRecord drip) => turn.Tables.Items.Values.First(item => item.DripId == drip.Id).Id;

    /// <summary>
    /// Picks one product with a chance of its weight out of the sum of all weights. With weights 5,
    /// 3 and 2 the number is 0 to 9: 0 to 4 give the first, 5 to 7 the second, 8 and 9 the third.
    /// </summary>
    private static (int Item, int Count) Draw(Turn turn, params ReadOnlySpan<(int Item, int Count, int Weight)> products)
    {
        int all = 0;
        foreach ((int _, int _, int weight) in products)
        {
            all += weight;
        }

        int left = turn.Luck.Next(all);
        foreach ((int item, int count, int weight) in products)
        {
            left -= weight;
            // What is left is never negative before a subtraction, so a product of weight 0 can't
            // be chosen. If all weights are 0, no product is found and the method throws.
            if (left < 0)
            {
                return (item, count);
            }
        }

        throw new InvalidOperationException("A drip has no product.");
    }

    /// <summary>
    /// LINQ's ordering is stable, so rows that can be drawn, or new ones, come first and keep their
    /// SortNum order within each group. Any other order text leaves SortNum alone to decide.
    /// </summary>
    private static T[] Sort<T>(string order, IEnumerable<(int SortNum, bool IsNew, bool CanDrip, T Row)> rows)
    {
        rows = rows.OrderBy(row => row.SortNum);
        return
        [
            .. (order switch
            {
                "enabled" => rows.OrderByDescending(row => row.CanDrip),
                "new" => rows.OrderByDescending(row => row.IsNew),
                _ => rows,
            }).Select(row => row.Row),
        ];
    }
}
