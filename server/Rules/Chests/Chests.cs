/*
 * Takes a chest from the moment it is found until its items are in the bag. Find puts it into a
 * slot from ChestSlots, running in an ordinary slot or standing still on ice; Thaw starts a frozen
 * one where it lies, Move carries it to a free slot, and Open pays for the time left and hands out
 * the contents. Open, Thaw and Move get their slot from Holder, which clears lapsed slots first.
 * Draw and Weakest choose a kind of chest from the tables.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Chests: found, opened for nothing when their time is over, thawed when they lay on ice.</summary>
public static class Chests
{
    /// <summary>So much of the time that is left costs a walk stone.</summary>
    private const int SecondsPerStone = 120;

    /// <summary>Puts a chest into a free slot, else on ice, else it is lost. Nothing is found any more after so many a day.</summary>
    public static Wire.Reward.TreasureBoxInfo? Find(Turn turn, int kind, int monster, string block)
    {
        if (Deeds.Today(turn, Deed.ChestFound) >= turn.Numbers["limit", "chests a day"])
        {
            return null;
        }

        // Counted before a slot is looked for, so a chest that is lost for want of room uses up
        // the day's limit as well.
        Deeds.Count(turn, Deed.ChestFound);
        // Must come before FindFree and the count of frozen chests, which would otherwise take
        // lapsed slots into account.
        ChestSlots.Clear(turn);
        ChestSlot? slot = ChestSlots.FindFree(turn);
        // Thawing chests don't count towards this limit, only those whose clock stands.
        if (slot is null && turn.Player.Chests.Count(ChestSlots.IsFrozen) < turn.Numbers["limit", "frozen chests"])
        {
            slot = ChestSlots.Add(turn, SlotKind.Frozen);
        }

        if (slot is null)
        {
            return new Wire.Reward.TreasureBoxInfo { isDestroyedTreasureBox = true };
        }

        treasureBoxTypeRecord type = turn.Tables.ChestTypes[turn.Tables.Chests[kind].TreasureBoxType];
        // A new frozen slot has to get its chest here, since a Frozen slot without one has no end
        // and isn't offered by FindFree. The time is drawn in seconds, from hours, minutes and
        // seconds: 1, 30 and 0 make 5400. The 1 added to the upper bound is there because Next
        // leaves that bound out.
        slot.Chest = new Chest
        {
            Id = turn.NewId(),
            Kind = kind,
            Started = slot.Kind == SlotKind.Frozen ? 0 : turn.Now,
            Seconds = turn.Luck.Next(
                (((type.TimerHourMin * 60) + type.TimerMinuteMin) * 60) + type.TimerSecondMin,
                (((type.TimerHourMax * 60) + type.TimerMinuteMax) * 60) + type.TimerSecondMax + 1),
            Monster = monster,
            Block = block,
        };
        return new Wire.Reward.TreasureBoxInfo { treasureBoxSlot = ChestSlots.Tell<Wire.TreasureBoxSlot.TreasureBoxSlotRewardResult>(turn, slot) };
    }

    /// <summary>
    /// A chest whose time is over costs nothing, even if a key was offered. One on ice may be
    /// opened too, at the price of its full time.
    /// </summary>
    public static Wire.TreasureBox.OpenedTreasureBox Open(Turn turn, string id, Wire.TreasureBox.TreasureBoxOpening wish)
    {
        ChestSlot slot = Holder(turn, id, Code.ServerFault);
        Chest chest = slot.Chest!;
        int left = ChestSlots.Left(turn, chest);
        if (left > 0 && wish.useKey)
        {
            // One key pays for whatever time is left. With no keys the throw comes before the
            // subtraction is stored, so the number stays as it was.
            turn.Player.Keys -= turn.Player.Keys > 0 ? 1 : throw new Refusal(Code.ChestNotPaid);
        }
        else if (left > 0)
        {
            // Never more than the game has shown.
            int price = (left + SecondsPerStone - 1) / SecondsPerStone;
            // The price is rounded up: 120 seconds cost 1 stone, 121 cost 2. The offer is a
            // ceiling and not the sum paid; a price above it is refused.
            Wallet.PayStones(turn, price <= wish.useWalkStone ? price : throw new Refusal(Code.ChestNotPaid), Code.ChestNotPaid);
        }

        // The slot forgets its chest here, which is why the chest was kept in a variable for the
        // contents below.
        Empty(turn, slot);
        Deeds.Count(turn, Deed.ChestOpened);
        return new Wire.TreasureBox.OpenedTreasureBox
        {
            items =
            [
                .. Contents(turn, turn.Tables.Chests[chest.Kind])
                    .Select(item => Rewards.Tell<Wire.Item.TreasureBoxItem>(Bag.Add(turn, item.Id, item.Count))),
            ],
            walkStone = Wallet.Stones(turn),
        };
    }

    /// <summary>Starts a frozen chest's time where it stands; the more are thawing, the more it costs.</summary>
    public static Wire.TreasureBox.UnfreezedTreasureBox Thaw(Turn turn, string id, int offer)
    {
        ChestSlot slot = Holder(turn, id, Code.BadRequest);
        int thawing = turn.Player.Chests.Count(ChestSlots.IsThawing);
        // The row for the number already thawing sets the price. Without such a row the highest
        // one holds: with rows 0 to 2 and 5 chests thawing, row 2 is used.
        opTreasureStartedProductRecord price =
            turn.Tables.Thaws.FirstOrDefault(row => row.StartupNum == thawing) ?? turn.Tables.Thaws.MaxBy(row => row.StartupNum)!;
        // A chest that is thawing already can't be thawed again. The offer has to cover the price,
        // but the price is what is paid.
        if (!ChestSlots.IsFrozen(slot) || offer < price.PurchasePrice)
        {
            throw new Refusal(Code.BadRequest);
        }

        Wallet.PayStones(turn, price.PurchasePrice);
        // Starting the clock also ends the day's limit on ice, since the slot no longer counts as
        // frozen. The chest stays in the same slot until it is opened.
        slot.Chest!.Started = turn.Now;
        return new Wire.TreasureBox.UnfreezedTreasureBox { treasureBox = ChestSlots.Tell(turn, slot.Chest), walkStone = Wallet.Stones(turn) };
    }

    /// <summary>Out of the ice into a free slot.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlotMoveResult Move(Turn turn, string id)
    {
        ChestSlot slot = Holder(turn, id, Code.BadRequest);
        // Just a chest whose clock stands can move; a thawing one is refused like a missing free
        // slot. Nothing is paid.
        ChestSlot free = ChestSlots.IsFrozen(slot) && ChestSlots.FindFree(turn) is { } found ? found : throw new Refusal(Code.BadRequest);
        free.Chest = slot.Chest;
        free.Chest!.Started = turn.Now;
        // Without this the same chest would lie in two slots, and Holder could find either.
        turn.Player.Chests.Remove(slot);
        return ChestSlots.Tell<Wire.TreasureBoxSlot.TreasureBoxSlotMoveResult>(turn, free);
    }

    /// <summary>The kind of chest that a block gives, by how often each is found.</summary>
    public static int Draw(Turn turn)
    {
        // A point between 0 and the sum of the rates. With rates 70 and 30, a draw of 0.75 gives
        // 75; taking off 70 leaves 5, taking off 30 falls below 0, so the second type wins. The
        // rates must add up to more than 0, or First finds nothing and throws.
        double luck = turn.Luck.NextDouble() * turn.Tables.ChestTypes.Values.Sum(type => type.PopRate);
        int type = turn.Tables.ChestTypes.Values.First(type => (luck -= type.PopRate) < 0).Id;
        return turn.Tables.Chests.Values.First(chest => chest.TreasureBoxType == type).Id;
    }

    /// <summary>The most common one.</summary>
    public static int Weakest(Turn turn) => turn.Tables.Chests.Values.MaxBy(chest => turn.Tables.ChestTypes[chest.TreasureBoxType].PopRate)!.Id;

    /// <summary>Each item by its own percent, the first one if none came.</summary>
    private static IEnumerable<(int Id, int Count)> Contents(Turn turn, treasureBoxRecord chest)
    {
        (int Id, int Rate, int Min, int Max)[] items =
        [
            (chest.ItemId1, chest.ItemRate1, chest.ItemMin1, chest.ItemMax1), (chest.ItemId2, chest.ItemRate2, chest.ItemMin2, chest.ItemMax2),
            (chest.ItemId3, chest.ItemRate3, chest.ItemMin3, chest.ItemMax3), (chest.ItemId4, chest.ItemRate4, chest.ItemMin4, chest.ItemMax4),
            (chest.ItemId5, chest.ItemRate5, chest.ItemMin5, chest.ItemMax5),
        ];
        (int Id, int Rate, int Min, int Max)[] drawn = [.. items.Where(item => item.Id != 0 && turn.IsLucky(item.Rate))];
        // Several items may come, as each is drawn by itself. The fallback doesn't look at the id,
        // so the first place must be filled. ToArray fixes the counts, so they aren't drawn anew
        // if the result is read twice.
        return (drawn.Length > 0 ? drawn : items[..1]).Select(item => (item.Id, turn.Luck.Next(item.Min, item.Max + 1))).ToArray();
    }

    /// <summary>
    /// Lapsed slots go first, so a chest that is gone can't be opened, thawed or moved. The caller
    /// picks the code of the refusal, and relies on the slot having a chest.
    /// </summary>
    private static ChestSlot Holder(Turn turn, string id, Code refusal)
    {
        ChestSlots.Clear(turn);
        return turn.Player.Chests.Find(slot => slot.Chest?.Id == id) ?? throw new Refusal(refusal);
    }

    /// <summary>
    /// An ordinary slot becomes free again, while a frozen one exists just for its chest and goes
    /// with it.
    /// </summary>
    private static void Empty(Turn turn, ChestSlot slot)
    {
        slot.Chest = null;
        if (slot.Kind == SlotKind.Frozen)
        {
            turn.Player.Chests.Remove(slot);
        }
    }
}
