/*
 * Keeps a player's places for chests in turn.Player.Chests and answers questions about them. A
 * slot carries its kind, the time it was made and perhaps a chest; End works out from these when
 * it lapses, and Clear drops what has lapsed. Extend, List, CountOpenable, NextToOpen and
 * NextToLose clear first, while Info and FindFree read the list as it stands, so their callers see
 * lapsed slots unless Clear has run before. Chests puts chests into these slots and takes them
 * out, and the Tell methods turn both into answers for the game.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Places for chests. Bought ones end after a week, with what is in them; what lies on ice is gone after a day.</summary>
public static class ChestSlots
{
    private const int BoughtLife = 7 * 24 * 3600;
    private const int FrozenLife = 24 * 3600;

    /// <summary>
    /// Extend runs before Pay, so a purchase over the limit is refused before anything is spent. An
    /// unknown product id is refused too.
    /// </summary>
    public static Wire.TreasureSlotShop.ExpandTreasureSlotResult Buy(Turn turn, Wire.TreasureSlotShop.Product wish)
    {
        opTreasureSlotShopListRecord product = turn.Tables.ChestSlots.FirstOrDefault(product => product.Id == wish.id) ?? throw new Refusal(Code.BadRequest);
        // The first Value unwraps the nullable effect, the second is its number, here the count of
        // slots. The product's item must therefore carry a ChestSlots effect, or this throws.
        Extend(turn, Effects.Find(turn, product.ItemId, EffectKind.ChestSlots)!.Value.Value);
        (Wire.Alternate.ConsumeAlternateItemResult? item, Wire.Alternate.ConsumeWalkStoneResult? stones) =
            Substitutes.Pay(turn, product.ItemId, product.ItemNum, product.PurchasePrice, wish.isAlternate);
        return new Wire.TreasureSlotShop.ExpandTreasureSlotResult { alternateItem = item, walkStone = stones };
    }

    /// <summary>More slots for a week.</summary>
    public static void Extend(Turn turn, int count)
    {
        Clear(turn);
        // Lapsed slots are gone by now and don't count. It is all or nothing: with a limit of 3
        // and 2 bought slots, a count of 2 makes 4 and is refused, with no slot added.
        if (turn.Player.Chests.Count(slot => slot.Kind == SlotKind.Bought) + count > turn.Numbers["limit", "extra chest slots"])
        {
            throw new Refusal(Code.NoMoreSlots);
        }

        for (int i = 0; i < count; i++)
        {
            Add(turn, SlotKind.Bought);
        }
    }

    /// <summary>Slots in use or free, or what lies frozen, in one of the list's orders.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot[] List(Turn turn, bool frozen, string order)
    {
        Clear(turn);
        // A thawing chest is no longer frozen, so it is listed with the ordinary slots although
        // its kind is still Frozen.
        IEnumerable<ChestSlot> slots = turn.Player.Chests.Where(slot => IsFrozen(slot) == frozen);
        // False sorts before true, so empty slots come last in both orders by time, and the 0
        // merely gives them equal keys. An unknown order falls back to kind, then age.
        slots = order switch
        {
            "remain_asc" => slots.OrderBy(slot => slot.Chest is null).ThenBy(slot => slot.Chest is { } chest ? Left(turn, chest) : 0),
            "remain_desc" => slots.OrderBy(slot => slot.Chest is null).ThenByDescending(slot => slot.Chest is { } chest ? Left(turn, chest) : 0),
            _ => slots.OrderBy(slot => slot.Kind).ThenBy(slot => slot.Since),
        };
        return [.. slots.Select(slot => Tell<Wire.TreasureBoxSlot.TreasureBoxSlot>(turn, slot))];
    }

    public static Wire.TreasureBoxSlot.ListInfo Info(Turn turn) => new()
    {
        canMoveTreasureBox = FindFree(turn) is not null,
        treasureBoxesCount = (short)turn.Player.Chests.Count(slot => slot.Chest is not null && !IsFrozen(slot)),
        unfreezingTreasureBoxesCount = (short)turn.Player.Chests.Count(IsThawing),
    };

    /// <summary>
    /// Frozen chests are left out by hand, since Left gives their full time and would count one
    /// whose time is 0.
    /// </summary>
    public static int CountOpenable(Turn turn)
    {
        Clear(turn);
        return turn.Player.Chests.Count(slot => !IsFrozen(slot) && slot.Chest is { } chest && Left(turn, chest) == 0);
    }

    /// <summary>The chest whose time is over next.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot? NextToOpen(Turn turn)
    {
        Clear(turn);
        // Chests that are ready have 0 left and are passed over; with none still running the
        // answer is null.
        return turn.Player.Chests.Where(slot => !IsFrozen(slot) && slot.Chest is { } chest && Left(turn, chest) > 0)
            .MinBy(slot => Left(turn, slot.Chest!)) is { } slot
            ? Tell<Wire.TreasureBoxSlot.TreasureBoxSlot>(turn, slot) : null;
    }

    /// <summary>What is gone next: a chest on ice, or a bought slot.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot? NextToLose(Turn turn)
    {
        Clear(turn);
        // Thawing chests are not candidates, for End gives them no limit. MinBy yields null on an
        // empty list, and so does this.
        return turn.Player.Chests.Where(slot => IsFrozen(slot) || (slot.Kind == SlotKind.Bought && slot.Chest is null)).MinBy(End) is { } slot
            ? Tell<Wire.TreasureBoxSlot.TreasureBoxSlot>(turn, slot) : null;
    }

    /// <summary>
    /// Checks no limit; Extend and Chests.Find do that before they call. Since starts the slot's
    /// life.
    /// </summary>
    public static ChestSlot Add(Turn turn, SlotKind kind)
    {
        ChestSlot slot = new() { Id = turn.NewId(), Kind = kind, Since = turn.Now };
        turn.Player.Chests.Add(slot);
        return slot;
    }

    /// <summary>The one that lasts longest, for its end is that of the chest.</summary>
    public static ChestSlot? FindFree(Turn turn) => turn.Player.Chests.Where(slot => slot.Kind != SlotKind.Frozen && slot.Chest is null).MaxBy(End);

    /// <summary>
    /// A slot goes in the very second its end is reached, together with a chest inside it.
    /// </summary>
    public static void Clear(Turn turn) => turn.Player.Chests.RemoveAll(slot => End(slot) <= turn.Now);

    /// <summary>
    /// A bought slot made at 1000 ends at 605800, a frozen one at 87400. Other kinds, and a frozen
    /// slot whose chest is thawing, never end; long.MaxValue also makes FindFree prefer lasting
    /// slots to bought ones. The casts keep the sum from overflowing an int.
    /// </summary>
    private static long End(ChestSlot slot) => slot.Kind switch
    {
        SlotKind.Bought => (long)slot.Since + BoughtLife,
        SlotKind.Frozen when IsFrozen(slot) => (long)slot.Since + FrozenLife,
        _ => long.MaxValue,
    };

    /// <summary>
    /// Started at 0 is the mark of a clock that doesn't run yet, so no running chest may carry it.
    /// </summary>
    public static bool IsFrozen(ChestSlot slot) => slot.Kind == SlotKind.Frozen && slot.Chest is { Started: 0 };

    public static bool IsThawing(ChestSlot slot) => slot.Kind == SlotKind.Frozen && slot.Chest is { Started: > 0 };

    /// <summary>
    /// A chest whose clock stands has its full time left. One started at 1000 with 600 seconds has
    /// 100 left at 1500, and 0 rather than a negative number at 1700.
    /// </summary>
    public static int Left(Turn turn, Chest chest) =>
        chest.Started == 0 ? chest.Seconds : (int)Math.Max(0, (long)chest.Started + chest.Seconds - turn.Now);

    /// <summary>
    /// T lets the same filling serve the plain slot, the reward and the move result. The kind is
    /// cast by number, so SlotKind and the wire's Type must keep the same values.
    /// </summary>
    public static T Tell<T>(Turn turn, ChestSlot slot)
        where T : Wire.TreasureBoxSlot.TreasureBoxSlot, new() => new()
        {
            id = slot.Id,
            type = (Wire.TreasureBoxSlot.Type)slot.Kind,
            created = slot.Since,
            treasureBox = slot.Chest is null ? null : Tell(turn, slot.Chest),
        };

    public static Wire.TreasureBox.TreasureBox Tell(Turn turn, Chest chest) => new()
    {
        id = chest.Id,
        treasureBoxId = chest.Kind,
        timerStarted = chest.Started,
        intervalTime = chest.Seconds,
        monsterId = chest.Monster,
        blockInfo = [.. Lands.Tell(turn, chest.Block)],
    };
}
