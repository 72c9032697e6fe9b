/*
 * Changes blocks between closed and open and pays for it. Tap and FromAfar check reach and
 * guardians, then share Open, which marks the block, updates the lands and hands out rewards;
 * Close takes a price and undoes the opening except for WasOpen. That flag splits Open in two: the
 * first half runs at every opening, the second only at the block's first. The told and ranks
 * objects are passed along and filled step by step until BlockAnswers wraps them up.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Opens blocks, by a tap or from afar, and closes them again. A block's first opening pays what is paid only once.</summary>
public static class Openings
{
    /// <summary>Opens what can be opened and harvests what is ripe; the others come back as they were.</summary>
    public static Wire.BlockState.StateChangingsResponse Tap(Turn turn, IEnumerable<string> ids)
    {
        // Shared by all the blocks of the tap, so that rank and level changes add up in one
        // answer.
        Wire.PlayerRankUpable.PlayerRankUpable ranks = new();
        List<Wire.BlockState.StateChangingResult> blocks = [];
        // Without Distinct, an id sent twice would be opened and then treated as an open block to
        // harvest in the same tap.
        foreach (Lot lot in ids.Distinct().Select(turn.Rules.Atlas.Find).OfType<Lot>())
        {
            Wire.BlockState.StateChangingResult told = new();
            if (Blocks.IsOpen(turn, lot.Id))
            {
                told.tapReward = Harvests.Take(turn, lot);
            }
            else if (Blocks.IsVisited(turn, lot.Id) || Circle.Touches(turn, lot))
            {
                // An encounter here means that the block stays closed; the answer carries the
                // encounter instead of a reward.
                told.encount = Encounters.Guard(turn, lot);
                if (told.encount is null)
                {
                    Open(turn, lot, told, ranks);
                }
            }

            blocks.Add(Blocks.Fill(turn, lot, told));
        }

        return BlockAnswers.Several(turn, [.. blocks], ranks);
    }

    /// <summary>Opens a block beside an open one, or at the other end of a ferry. A guardian keeps it closed from afar as well.</summary>
    public static Wire.BlockState.StateChangingWithBlockBonusResponse FromAfar(Turn turn, string id, Wire.BlockState.ConsumptionType currency)
    {
        Lot lot = turn.Rules.Atlas.Find(id) ?? throw new Refusal(Code.BadRequest);
        Wire.PlayerRankUpable.PlayerRankUpable ranks = new();
        Wire.BlockState.StateChangingResult told = new();
        // Without an open neighbor, or when the block is open already, nothing is paid and the
        // block is told as it stands.
        if (!Blocks.IsOpen(turn, id) && turn.Rules.Atlas.Beside(lot).Any(other => Blocks.IsOpen(turn, other)))
        {
            told.encount = Encounters.FindGuardian(turn, lot);
            if (told.encount is null)
            {
                // Paid before the opening, so a payment that throws leaves the block closed.
                Pay(turn, "open from afar", currency, told);
                Open(turn, lot, told, ranks);
            }
        }

        // Read after Pay, so that the answer shows what is left.
        ranks.walkStone = Wallet.Stones(turn);
        return BlockAnswers.Single(turn, Blocks.Fill(turn, lot, told), ranks);
    }

    /// <summary>Closes a growing block or one with a shop, so that it can be opened anew.</summary>
    public static Wire.BlockState.StateChangingResponse Close(Turn turn, string id, Wire.BlockState.ConsumptionType currency)
    {
        Lot lot = turn.Rules.Atlas.Find(id) ?? throw new Refusal(Code.BadRequest);
        Wire.BlockState.StateChangingResult told = new();
        // Needs a rank that allows resets. Ripe ground stays open; a block with a shop is never
        // ripe, so it passes this check at any time.
        if (Ranks.Of(turn).Reset && Blocks.IsOpen(turn, id) && !Blocks.IsRipe(turn, lot))
        {
            Pay(turn, "make fresh again", currency, told);
            // Visited is cleared too: a visit from the last day would otherwise let Tap open the
            // block again from outside the circle. WasOpen is kept, so reopening doesn't pay the
            // first-time rewards.
            BlockRecord block = turn.Player.Blocks.Change(id);
            (block.Gathered, block.Visited) = (0, 0);
            turn.Player.Meetings.Remove(id);
            told.blockPercents = Lands.Set(turn, id, opened: false);
        }

        return BlockAnswers.Single(turn, Blocks.Fill(turn, lot, told), new Wire.PlayerRankUpable.PlayerRankUpable { walkStone = Wallet.Stones(turn) });
    }

    /// <summary>
    /// The block must be closed when this is called, because Lands.Set adds it to the counts
    /// without looking.
    /// </summary>
    public static void Open(Turn turn, Lot lot, Wire.BlockState.StateChangingResult told, Wire.PlayerRankUpable.PlayerRankUpable ranks)
    {
        Player player = turn.Player;
        // Has to be asked before WasOpen is set below, since Gifts.On finds no box on a block that
        // was open before.
        criterionBoxRecord? gift = Gifts.On(turn, lot);
        BlockRecord block = player.Blocks.Change(lot.Id);
        bool isFirst = !block.WasOpen;
        (block.WasOpen, block.Gathered) = (true, 0);
        told.blockPercents = Lands.Set(turn, lot.Id, opened: true);
        Deeds.Count(turn, Deed.BlockOpened);

        int gold = Boosts.Raise(turn, EffectKind.MoreGold, turn.Numbers["open a block", "gold"]);
        Wallet.AddGold(turn, gold);
        told.tapReward = new Wire.Reward.TapReward { gold = gold };
        // The |= keeps a level-up that an earlier block of the same tap brought.
        ranks.lvUp |= Strength.AddExperience(turn, Boosts.Raise(turn, EffectKind.MoreExperience, turn.Numbers["open a block", "experience"]));
        // Read after the count above, so this block is included.
        long opened = Deeds.Ever(turn, Deed.BlockOpened);
        // At one set number of openings a chest is certain, and of the most common type; at the
        // others, luck decides.
        bool isWelcome = opened == turn.Numbers["first steps", "chest at block"];
        if (isWelcome || turn.IsLucky(turn.Numbers.Percent("open a block", "chest")))
        {
            told.treasureBoxInfo = Chests.Find(turn, isWelcome ? Chests.Weakest(turn) : Chests.Draw(turn), 0, lot.Id);
        }

        // Must follow Lands.Set, because Note reads the new percents.
        BlockBonuses.Note(turn, lot.Id);
        if (!isFirst)
        {
            return;
        }

        player.OpenedArea += lot.Area;
        player.LargestArea = Math.Max(player.LargestArea, lot.Area);
        if (lot.Shop is { } shop)
        {
            told.addedPlaceFunctionExp = turn.Numbers["open a block", "shop experience"];
            told.placeLvUp = TownShops.AddExperience(turn, turn.Tables.ShopKinds[(int)shop], told.addedPlaceFunctionExp);
        }

        told.criterionBoxReward = gift is null ? null : Gifts.Open(turn, gift);
        // Small blocks still earn a point: 40 square metres at 100 a point give 1.
        Ranks.Add(turn, Math.Max(1, lot.Area / turn.Numbers["open a block", "square metres a rank point"]), ranks);
        if (opened == turn.Numbers["first steps", "monster at block"])
        {
            // This encounter comes after the opening and doesn't keep the block closed.
            told.encount = Encounters.Welcome(turn, lot.Id);
        }
    }

    /// <summary>
    /// Whatever isn't vmp is charged in walk stones. The amount is also written into the answer.
    /// </summary>
    internal static void Pay(Turn turn, string what, Wire.BlockState.ConsumptionType currency, Wire.BlockState.StateChangingResult told)
    {
        if (currency == Wire.BlockState.ConsumptionType.vmp)
        {
            Wallet.PayPoints(turn, told.usedVmp = turn.Numbers[what, "points"]);
        }
        else
        {
            int price = turn.Numbers[what, "walk stones"];
            Wallet.PayStones(turn, price);
            told.usedWalkStone = price;
        }
    }
}
