/*
 * Keeps the player's presents from the moment they are given until they are received. Give adds a
 * Present with a new Id and an end time, List shows those that haven't expired, and Receive
 * settles each Id by itself. Refuse checks time, room and limits first; only a present that passes
 * is removed and paid out to the wallet, the key ring and the bag. Expired presents are not
 * deleted here, just left out of Waiting and refused. Bag.Add calls Give when an item finds no
 * room, so Refuse has to rule that case out beforehand.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity.PresentBox;

namespace Server.Rules;

/// <summary>What a present holds.</summary>
/// <param name="Look">A new look that it tells of.</param>
public readonly record struct Gift(int Item = 0, int Count = 0, int Keys = 0, int Stones = 0, int Look = 0);

/// <summary>Presents that wait for the player, each for its time.</summary>
public static class PresentBox
{
    public const int Week = 7 * 24 * 3600;
    /// <summary>
    /// A flat 30 days, 2592000 seconds, whatever the calendar says.
    /// </summary>
    public const int Month = 30 * 24 * 3600;

    /// <summary>
    /// Until is the first second in which the present is gone: Waiting wants Until &gt; Now and
    /// Refuse turns away Until &lt;= Now, so the two must keep the same boundary.
    /// </summary>
    public static void Give(Turn turn, Gift gift, int reason, int seconds) => turn.Player.Presents.Add(new Present
    {
        Id = turn.NewId(),
        Item = gift.Item,
        Count = gift.Count,
        Keys = gift.Keys,
        Stones = gift.Stones,
        Look = gift.Look,
        Reason = reason,
        Since = turn.Now,
        Until = turn.Now + seconds,
    });

    /// <summary>A gift as the constants write it: an item by its number, or what isn't one.</summary>
    public static Gift Read(string what, int count) => what switch
    {
        "walk stones" => new Gift(Stones: count),
        "chest keys" => new Gift(Keys: count),
        _ => new Gift(int.Parse(what), count),
    };

    /// <summary>Those that can still be received.</summary>
    public static IEnumerable<Present> Waiting(Turn turn) => turn.Player.Presents.Where(present => present.Until > turn.Now);

    /// <param name="turn">Whose they are.</param>
    /// <param name="order">One of the list's words: the kind that comes first.</param>
    public static Wire.PresentBoxAndIsNew[] List(Turn turn, string order)
    {
        // The word only moves a kind to the front and drops nothing; with an unknown word all
        // count as equal.
        Func<Present, bool> isFirst = order switch
        {
            "walk_stone" => present => present.Stones > 0,
            "treasure_box_key" => present => present.Keys > 0,
            "item" => present => present.Item != 0,
            _ => _ => true,
        };
        // Give appends, so Reverse puts the newest first. The sort is stable and keeps that order
        // within both groups, with true before false.
        return [.. Waiting(turn).Reverse().OrderByDescending(isFirst).Select(present => Tell(turn, present))];
    }

    /// <summary>Each by itself: one that finds no room stays. One that isn't there any more was received before, which is no reason of its own.</summary>
    public static Wire.ReceiveResult[] Receive(Turn turn, string[] ids) => [.. ids.Distinct().Select(id => Receive(turn, id))];

    private static Wire.ReceiveResult Receive(Turn turn, string id)
    {
        Present? present = turn.Player.Presents.Find(present => present.Id == id);
        ReceiveFailureReason reason = present is null ? ReceiveFailureReason.None : Refuse(turn, present);
        // A present that isn't there has the reason None as well, so the reason alone doesn't tell
        // that something was received.
        bool isReceived = present is not null && reason == ReceiveFailureReason.None;
        if (present is not null && isReceived)
        {
            // Bag.AddKeys and Bag.Add cut off what exceeds their limits, but Refuse has made sure
            // that the whole present fits, so their results can be ignored.
            turn.Player.Presents.Remove(present);
            Wallet.AddStones(turn, present.Stones);
            Bag.AddKeys(turn, present.Keys);
            if (present.Item != 0)
            {
                Bag.Add(turn, present.Item, present.Count);
            }
        }

        return new Wire.ReceiveResult
        {
            isReceived = isReceived,
            failureReason = reason,
            presentBox = present is null ? new Wire.ReceivedPresentBox { id = id } : new Wire.ReceivedPresentBox
            {
                id = id,
                item = TellItem(present),
                treasureBoxKeyCount = present.Keys,
                freeWalkStoneCount = present.Stones,
                reasonTextId = present.Reason,
                expire = present.Until,
            },
        };
    }

    private static ReceiveFailureReason Refuse(Turn turn, Present present)
    {
        if (present.Until <= turn.Now)
        {
            // Before all else: nobody buys room in the bag for what is gone.
            return ReceiveFailureReason.Expire;
        }

        // Keys given directly and keys that come as an item share one limit, so they are added up:
        // Keys of 2 and 3 pieces of an item worth 5 make 17.
        int keys = present.Keys;
        if (present.Item != 0)
        {
            if (Effects.Find(turn, present.Item, EffectKind.ChestKey) is { } key)
            {
                keys += key.Value * present.Count;
            }
            else if (!Bag.HasRoom(turn, present.Item))
            {
                return ReceiveFailureReason.Inventory;
            }
            else if (Bag.Count(turn, present.Item) + present.Count > turn.Tables.Items[present.Item].LimitCount)
            {
                // It fits as a whole or not at all: with 95 owned and a limit of 99, a present of
                // 5 is refused and stays in the box.
                return ReceiveFailureReason.OverPossession;
            }
        }

        // Testing keys > 0 lets a present without keys pass even if the player already has more
        // keys than the limit.
        return turn.Player.Keys + keys > turn.Numbers["limit", "chest keys"] && keys > 0 ? ReceiveFailureReason.OverKey : ReceiveFailureReason.None;
    }

    /// <summary>
    /// Amounts of 0 become null in the list, while the answer to Receive sends the numbers of keys
    /// and stones as they are.
    /// </summary>
    private static Wire.PresentBoxAndIsNew Tell(Turn turn, Present present) => new()
    {
        id = present.Id,
        item = TellItem(present),
        treasureBoxKeyCount = present.Keys > 0 ? present.Keys : null,
        freeWalkStoneCount = present.Stones > 0 ? present.Stones : null,
        reasonTextId = present.Reason > 0 ? present.Reason : null,
        reasonFreeMsg = present.Look == 0 ? "" : Tell(turn, present.Look),
        expire = present.Until,
        isNew = present.IsNew,
    };

    /// <summary>
    /// First throws if the tables have no such look, so a Gift may only name one that exists.
    /// </summary>
    private static string Tell(Turn turn, int look)
    {
        string name = turn.Tables.Text(turn.Tables.Looks.First(row => row.Id == look).NameTextId, turn.IsJapanese);
        return turn.IsJapanese ? $"新しいすがた「{name}」" : $"New look: {name}";
    }

    private static Wire.Item? TellItem(Present present) => present.Item == 0 ? null : new Wire.Item { id = present.Item, count = present.Count };
}
