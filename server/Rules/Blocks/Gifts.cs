/*
 * Decides which closed blocks hold a gift box and what comes out of it. On works the box out from
 * the block's place and the player's id instead of storing it, so Blocks.List can show the same
 * box that Openings.Open later hands to Open. Open draws the contents with the turn's luck and
 * adds them to the player's bag and wallet.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>Gift boxes on closed blocks. Whether a block has one is drawn once, from its place and the player.</summary>
public static class Gifts
{
    private const uint Luck = 81;

    public static criterionBoxRecord? On(Turn turn, Lot lot)
    {
        // Nothing here depends on the time or on the turn's luck, so asking again gives the same
        // number.
        ulong luck = Chance.Of(lot.Block.Section.X ^ (turn.Player.Id * 7919), (lot.Block.Section.Y * 100) + lot.Block.Number, Luck);
        // WasOpen stays set when a block is closed, so a reopened block has no box.
        bool hasOne = Chance.Fraction(luck) * 100 < turn.Numbers.Percent("open a block", "gift box")
            && turn.Player.Blocks.Find(lot.Id) is not { WasOpen: true };
        // The same number picks the kind by its remainder, which stays below the count: 13 with 5
        // kinds gives 3.
        return hasOne ? turn.Tables.Gifts[(int)(luck % (ulong)turn.Tables.Gifts.Count)] : null;
    }

    /// <summary>Each item, the keys and the stones by their own percent.</summary>
    public static Wire.CriterionBox.Reward Open(Turn turn, criterionBoxRecord gift)
    {
        (int Id, int Rate, int Min, int Max)[] items =
        [
            (gift.ItemId1, gift.ItemRate1, gift.ItemMin1, gift.ItemMax1), (gift.ItemId2, gift.ItemRate2, gift.ItemMin2, gift.ItemMax2),
            (gift.ItemId3, gift.ItemRate3, gift.ItemMin3, gift.ItemMax3), (gift.ItemId4, gift.ItemRate4, gift.ItemMin4, gift.ItemMax4),
            (gift.ItemId5, gift.ItemRate5, gift.ItemMin5, gift.ItemMax5), (gift.ItemId6, gift.ItemRate6, gift.ItemMin6, gift.ItemMax6),
            (gift.ItemId7, gift.ItemRate7, gift.ItemMin7, gift.ItemMax7), (gift.ItemId8, gift.ItemRate8, gift.ItemMin8, gift.ItemMax8),
        ];
        List<Wire.Item.CriterionBoxItem> found = [];
        // An id of 0 marks an unused place in the record.
        foreach ((int id, int rate, int min, int max) in items.Where(item => item.Id != 0))
        {
            if (new Amount(min, max, rate).Draw(turn.Luck) is var count and > 0)
            {
                found.Add(Rewards.Tell<Wire.Item.CriterionBoxItem>(Bag.Add(turn, id, count)));
            }
        }

        int keys = new Amount(gift.KeyMin, gift.KeyMax, gift.KeyRate).Draw(turn.Luck);
        int stones = new Amount(gift.WalkStoneMin, gift.WalkStoneMax, gift.WalkStoneRate).Draw(turn.Luck);
        // A box is not left empty: when no item, key or stone came, the first item is given in its
        // smallest count, whatever its rate.
        if (found.Count == 0 && keys + stones == 0)
        {
            found.Add(Rewards.Tell<Wire.Item.CriterionBoxItem>(Bag.Add(turn, gift.ItemId1, gift.ItemMin1)));
        }

        Bag.AddKeys(turn, keys);
        Wallet.AddStones(turn, stones);
        return new Wire.CriterionBox.Reward { id = gift.Id, items = [.. found], treasureBoxKeyCount = keys, freeWalkStoneCount = stones };
    }
}
