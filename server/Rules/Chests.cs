/*
 * Runs the player's chests from finding to opening. All state is the list turn.Player.Chests:
 * normal and bought slots may stand empty, while a frozen slot is made for one chest and goes with
 * it. Started tells ice from running time: 0 means frozen, a later value is when the timer began.
 * Nothing runs in the background; Clear removes slots past their end, so methods that look for
 * room or for a chest call it first. Find puts a chest in, Thaw and Move start a frozen one, and
 * Open empties the slot and fills the bag.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Chests and their slots. A chest opens by itself when its time is over; one that found no slot is frozen and gone after a day.</summary>
public static class Chests
{
    /// <summary>
    /// Seconds from the slot's Since, after which End lets a chest on ice go.
    /// </summary>
    public const int FrozenLife = 24 * 3600;
    public const int BoughtLife = 7 * 24 * 3600;

    /// <summary>So much of the time that is left costs a walk stone.</summary>
    private const int SecondsPerStone = 120;

    /// <summary>Puts a chest into a free slot, else on ice, else it is lost. Nothing is found any more after so many a day.</summary>
    public static Wire.Reward.TreasureBoxInfo? Find(Turn turn, int kind, int monster, string block)
    {
        // Null means that no chest was found at all, unlike the answer below for a chest that was
        // found and lost.
        if (Deeds.Today(turn, Deed.ChestFound) >= turn.Numbers["limit", "chests a day"])
        {
            return null;
        }

        // Counted before a slot is sought, so a chest that is lost also uses up the day's limit.
        Deeds.Count(turn, Deed.ChestFound);
        // Slots past their end must go first, or an old chest on ice would still take up room in
        // the limit below.
        Clear(turn);
        ChestSlot? slot = FreeSlot(turn);
        if (slot is null && turn.Player.Chests.Count(IsFrozen) < turn.Numbers["limit", "frozen chests"])
        {
            slot = AddSlot(turn, SlotKind.Frozen);
        }

        if (slot is null)
        {
            return new Wire.Reward.TreasureBoxInfo { isDestroyedTreasureBox = true };
        }

        treasureBoxTypeRecord type = turn.Tables.ChestTypes[turn.Tables.Chests[kind].TreasureBoxType];
        // On ice Started is 0, which IsFrozen and Left rely on. The length is drawn in seconds
        // between the type's two times; Next leaves out its upper bound, hence the + 1. A type
        // from 0:30:00 to 1:00:00 gives 1,800 to 3,600.
        slot.Chest = new Chest
        {
            Id = NewId(turn),
            Kind = kind,
            Started = slot.Kind == SlotKind.Frozen ? 0 : turn.Now,
            Seconds = turn.Luck.Next(
                (((type.TimerHourMin * 60) + type.TimerMinuteMin) * 60) + type.TimerSecondMin,
                (((type.TimerHourMax * 60) + type.TimerMinuteMax) * 60) + type.TimerSecondMax + 1),
            Monster = monster,
            Block = block,
        };
        return new Wire.Reward.TreasureBoxInfo { treasureBoxSlot = Tell<Wire.TreasureBoxSlot.TreasureBoxSlotRewardResult>(turn, slot) };
    }

    public static Wire.TreasureBox.OpenedTreasureBox Open(Turn turn, string id, Wire.TreasureBox.TreasureBoxOpening wish)
    {
        ChestSlot slot = Holder(turn, id, Code.ServerFault);
        Chest chest = slot.Chest!;
        // For a chest on ice this is its whole time, so it can be opened at full price without
        // thawing.
        int left = Left(turn, chest);
        // One key covers any time that is left. A chest whose time is over costs nothing, even if
        // the wish names a key.
        if (left > 0 && wish.useKey)
        {
            // With no key left the throw comes before the subtraction is stored.
            turn.Player.Keys -= turn.Player.Keys > 0 ? 1 : throw new Refusal(Code.ChestNotPaid);
        }
        else if (left > 0)
        {
            // Never more than the game has shown.
            int price = (left + SecondsPerStone - 1) / SecondsPerStone;
            // Started parts are charged in full: 120 seconds cost 1 stone, 121 cost 2. If the
            // price is above the player's offer, the opening is refused.
            Wallet.PayStones(turn, price <= wish.useWalkStone ? price : throw new Refusal(Code.ChestNotPaid), Code.ChestNotPaid);
        }

        // The local chest is still needed for its contents after the slot has let go of it.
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
        // Counted before this chest starts, so the first one to thaw looks up the row for 0.
        int thawing = turn.Player.Chests.Count(IsThawing);
        // Past the end of the table the highest row applies: with rows for 0, 1 and 2, five
        // thawing chests cost as much as two.
        opTreasureStartedProductRecord price =
            turn.Tables.Thaws.FirstOrDefault(row => row.StartupNum == thawing) ?? turn.Tables.Thaws.MaxBy(row => row.StartupNum)!;
        // A chest that is thawing already is refused, and so is an offer below the price.
        if (!IsFrozen(slot) || offer < price.PurchasePrice)
        {
            throw new Refusal(Code.BadRequest);
        }

        Wallet.PayStones(turn, price.PurchasePrice);
        // From here on End no longer gives the chest a last day. It stays in its frozen slot until
        // it is opened.
        slot.Chest!.Started = turn.Now;
        return new Wire.TreasureBox.UnfreezedTreasureBox { treasureBox = Tell(turn, slot.Chest), walkStone = Wallet.Stones(turn) };
    }

    /// <summary>Out of the ice into a free slot.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlotMoveResult Move(Turn turn, string id)
    {
        ChestSlot slot = Holder(turn, id, Code.BadRequest);
        // Only a chest still on ice can move; one that is thawing is refused.
        ChestSlot free = IsFrozen(slot) && FreeSlot(turn) is { } found ? found : throw new Refusal(Code.BadRequest);
        free.Chest = slot.Chest;
        // The whole time starts now, since none of it ran on the ice.
        free.Chest!.Started = turn.Now;
        // The chest has moved on, and a frozen slot isn't kept empty.
        turn.Player.Chests.Remove(slot);
        return Tell<Wire.TreasureBoxSlot.TreasureBoxSlotMoveResult>(turn, free);
    }

    public static Wire.TreasureSlotShop.ExpandTreasureSlotResult BuySlots(Turn turn, Wire.TreasureSlotShop.Product wish)
    {
        opTreasureSlotShopListRecord product = turn.Tables.ChestSlots.FirstOrDefault(product => product.Id == wish.id) ?? throw new Refusal(Code.BadRequest);
        // The effect of the product's item says how many slots it brings. Extend comes first, so
        // that going over the limit is refused before anything is paid.
        Extend(turn, Effects.Find(turn, product.ItemId, EffectKind.ChestSlots)!.Value.Value);
        (Wire.Alternate.ConsumeAlternateItemResult? item, Wire.Alternate.ConsumeWalkStoneResult? stones) =
            Substitutes.Pay(turn, product.ItemId, product.ItemNum, product.PurchasePrice, wish.isAlternate);
        return new Wire.TreasureSlotShop.ExpandTreasureSlotResult { alternateItem = item, walkStone = stones };
    }

    /// <summary>More slots for a week.</summary>
    public static void Extend(Turn turn, int count)
    {
        Clear(turn);
        // All or nothing: with a limit of 4 and 3 bought slots, asking for 2 more is refused and
        // adds none.
        if (turn.Player.Chests.Count(slot => slot.Kind == SlotKind.Bought) + count > turn.Numbers["limit", "extra chest slots"])
        {
            throw new Refusal(Code.NoMoreSlots);
        }

        for (int i = 0; i < count; i++)
        {
            AddSlot(turn, SlotKind.Bought);
        }
    }

    /// <summary>Slots in use or free, or what lies frozen, in one of the list's orders.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot[] List(Turn turn, bool frozen, string order)
    {
        Clear(turn);
        // A thawing chest is listed with the slots in use, because IsFrozen holds only until the
        // timer starts.
        IEnumerable<ChestSlot> slots = turn.Player.Chests.Where(slot => IsFrozen(slot) == frozen);
        // False sorts before true, so empty slots come last in both orders by time. Any other
        // order goes by kind, then by age.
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
        canMoveTreasureBox = FreeSlot(turn) is not null,
        treasureBoxesCount = (short)turn.Player.Chests.Count(slot => slot.Chest is not null),
        unfreezingTreasureBoxesCount = (short)turn.Player.Chests.Count(IsThawing),
    };

    /// <summary>
    /// A chest on ice is left out. In the other slots, no time left means that the chest opens
    /// without key or stones.
    /// </summary>
    public static int CountOpenable(Turn turn) =>
        turn.Player.Chests.Count(slot => !IsFrozen(slot) && slot.Chest is { } chest && Left(turn, chest) == 0);

    /// <summary>The chest whose time is over next.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot? NextToOpen(Turn turn)
    {
        Clear(turn);
        // Chests that are ready are skipped; they are what CountOpenable counts.
        return turn.Player.Chests.Where(slot => !IsFrozen(slot) && slot.Chest is { } chest && Left(turn, chest) > 0)
            .MinBy(slot => Left(turn, slot.Chest!)) is { } slot
            ? Tell<Wire.TreasureBoxSlot.TreasureBoxSlot>(turn, slot) : null;
    }

    /// <summary>What is gone next: a chest on ice, or a bought slot.</summary>
    public static Wire.TreasureBoxSlot.TreasureBoxSlot? NextToLose(Turn turn)
    {
        Clear(turn);
        // Both kinds have an end, so MinBy compares real times. A thawing chest isn't among them.
        return turn.Player.Chests.Where(slot => IsFrozen(slot) || (slot.Kind == SlotKind.Bought && slot.Chest is null)).MinBy(End) is { } slot
            ? Tell<Wire.TreasureBoxSlot.TreasureBoxSlot>(turn, slot) : null;
    }

    /// <summary>The kind of chest that a block gives, by how often each is found.</summary>
    public static int Draw(Turn turn)
    {
        // Each type takes a stretch as wide as its PopRate. With rates 70, 25 and 5 and a luck of
        // 80, the first leaves 10 and the second brings it below 0, so the second is drawn.
        double luck = turn.Luck.NextDouble() * turn.Tables.ChestTypes.Values.Sum(type => type.PopRate);
        int type = turn.Tables.ChestTypes.Values.First(type => (luck -= type.PopRate) < 0).Id;
        // Of several chests with that type, the first in the table is taken.
        return turn.Tables.Chests.Values.First(chest => chest.TreasureBoxType == type).Id;
    }

    /// <summary>The most common one.</summary>
    public static int Weakest(Turn turn) => turn.Tables.Chests.Values.MaxBy(chest => turn.Tables.ChestTypes[chest.TreasureBoxType].PopRate)!.Id;

    internal static ChestSlot AddSlot(Turn turn, SlotKind kind)
    {
        ChestSlot slot = new() { Id = NewId(turn), Kind = kind, Since = turn.Now };
        turn.Player.Chests.Add(slot);
        return slot;
    }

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
        // The fallback ignores the first item's rate and still draws its count between Min and
        // Max. ToArray makes the draws happen once, here, and not again whenever the result is
        // read.
        return (drawn.Length > 0 ? drawn : items[..1]).Select(item => (item.Id, turn.Luck.Next(item.Min, item.Max + 1))).ToArray();
    }

    /// <summary>
    /// Clears first, so a chest whose day on ice is over is no longer found. The caller picks the
    /// code for the refusal.
    /// </summary>
    private static ChestSlot Holder(Turn turn, string id, Code refusal)
    {
        Clear(turn);
        return turn.Player.Chests.Find(slot => slot.Chest?.Id == id) ?? throw new Refusal(refusal);
    }

    /// <summary>
    /// Frozen slots don't count as free; Find makes a new one for each chest on ice.
    /// </summary>
    private static ChestSlot? FreeSlot(Turn turn) => turn.Player.Chests.Find(slot => slot.Kind != SlotKind.Frozen && slot.Chest is null);

    /// <summary>
    /// A normal or bought slot stays for the next chest. A frozen one is removed, also when its
    /// chest had been thawing, because the slot's kind doesn't change.
    /// </summary>
    private static void Empty(Turn turn, ChestSlot slot)
    {
        slot.Chest = null;
        if (slot.Kind == SlotKind.Frozen)
        {
            turn.Player.Chests.Remove(slot);
        }
    }

    /// <summary>
    /// A slot is gone in the very second its time is up.
    /// </summary>
    private static void Clear(Turn turn) => turn.Player.Chests.RemoveAll(slot => End(slot) <= turn.Now);

    /// <summary>
    /// The largest long stands for no end: it holds for normal slots and for thawing chests. Since
    /// is widened first so that the sum can't overflow.
    /// </summary>
    private static long End(ChestSlot slot) => slot.Kind switch
    {
        SlotKind.Bought => (long)slot.Since + BoughtLife,
        SlotKind.Frozen when IsFrozen(slot) => (long)slot.Since + FrozenLife,
        _ => long.MaxValue,
    };

    private static bool IsFrozen(ChestSlot slot) => slot.Kind == SlotKind.Frozen && slot.Chest is { Started: 0 };

    private static bool IsThawing(ChestSlot slot) => slot.Kind == SlotKind.Frozen && slot.Chest is { Started: > 0 };

    /// <summary>
    /// Not started means that the full time is left; otherwise the rest, and 0 once it is over.
    /// Started at 1,000 with 600 seconds, it has 100 left at 1,500.
    /// </summary>
    private static int Left(Turn turn, Chest chest) =>
        chest.Started == 0 ? chest.Seconds : (int)Math.Max(0, (long)chest.Started + chest.Seconds - turn.Now);

    /// <summary>
    /// The kind is cast by its number, so SlotKind and the wire type must keep the same values.
    /// </summary>
    private static T Tell<T>(Turn turn, ChestSlot slot)
        where T : Wire.TreasureBoxSlot.TreasureBoxSlot, new() => new()
        {
            id = slot.Id,
            type = (Wire.TreasureBoxSlot.Type)slot.Kind,
            created = slot.Since,
            treasureBox = slot.Chest is null ? null : Tell(turn, slot.Chest),
        };

    private static Wire.TreasureBox.TreasureBox Tell(Turn turn, Chest chest) => new()
    {
        id = chest.Id,
        treasureBoxId = chest.Kind,
        timerStarted = chest.Started,
        intervalTime = chest.Seconds,
        monsterId = chest.Monster,
        blockInfo = [.. Lands.Tell(turn, chest.Block)],
    };

    /// <summary>
    /// A random number below 2 to the 60th in hexadecimal, so at most 15 digits. Slots and chests
    /// both get their ids here.
    /// </summary>
    private static string NewId(Turn turn) => $"{turn.Luck.NextInt64(1L << 60):x}";
}
