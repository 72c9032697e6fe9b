/*
 * Keeps count of what is open in each land and turns the counts into percents. The counts live in
 * the player's BlockBook as OpenIn: the private Open builds them from the block records when they
 * are missing, and Set then keeps them up to date. A block has to be opened or closed through Set,
 * or the counts no longer match the records.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>
/// How much of a land is open: of a section or municipality its blocks, of a prefecture the municipalities with an open
/// block, of the country the prefectures with one.
/// </summary>
public static class Lands
{
    private const int SharedLevel = 3;

    public static int Percent(Turn turn, string land) => Percent(turn, land, Open(turn).GetValueOrDefault(land));

    /// <summary>
    /// Unknown ids are dropped, and repeated ones are told once.
    /// </summary>
    public static IEnumerable<Wire.BlockPercent.BlockPercent> Percents(Turn turn, IEnumerable<string> lands) =>
        lands.Distinct().Where(land => turn.Rules.Atlas.FindRealm(land) is not null)
            .Select(land => new Wire.BlockPercent.BlockPercent { blockId = land, percent = Percent(turn, land) });

    /// <summary>Opens a closed block or closes an open one, and gives what that changes around it.</summary>
    public static Wire.BlockState.BlockPercentResult[] Set(Turn turn, string block, bool opened)
    {
        // The counts must be fetched before IsOpen changes: if they were first built afterwards,
        // they would already include this block and the step below would count it twice. Set
        // doesn't check the old state, so callers make sure that it really changes.
        Dictionary<string, int> open = Open(turn);
        turn.Player.Blocks.Change(block).IsOpen = opened;
        List<Wire.BlockState.BlockPercentResult> changes = [];
        foreach (string land in turn.Rules.Atlas.IdsAround(block))
        {
            int before = open.GetValueOrDefault(land), after = before + (opened ? 1 : -1);
            open[land] = after;
            Realm realm = turn.Rules.Atlas.FindRealm(land)!.Value;
            changes.Add(new Wire.BlockState.BlockPercentResult
            {
                blockId = land,
                blockLevel = realm.Level,
                blockName = realm.Name.In(turn.IsJapanese),
                beforePercent = Percent(turn, land, before),
                afterPercent = Percent(turn, land, after),
            });

            // The larger ones only count whether anything is open in it.
            if (realm.Level >= SharedLevel && (opened ? before : after) > 0)
            {
                // The land's parent sees no difference: opening a second block in a town (before
                // is 1), or closing one of two (after is 1), leaves the prefecture's count alone.
                break;
            }
        }

        return [.. changes];
    }

    public static IEnumerable<Wire.TreasureBox.BlockInfo> Tell(Turn turn, string block) => turn.Rules.Atlas.IdsAround(block).Take(1)
        .Select(land => turn.Rules.Atlas.FindRealm(land)!.Value)
        .Select(land => new Wire.TreasureBox.BlockInfo { blockId = land.Id, blockLevel = land.Level, blockName = land.Name.In(turn.IsJapanese) });

    /// <summary>
    /// Anything open shows at least 1: 1 block of 1,000 would round down to 0. The long product
    /// can't overflow, and a size of 0 divides by 1.
    /// </summary>
    private static int Percent(Turn turn, string land, int open) =>
        open <= 0 ? 0 : Math.Clamp((int)(open * 100L / Math.Max(1, turn.Rules.Atlas.SizeOf(land))), 1, 100);

    private static Dictionary<string, int> Open(Turn turn)
    {
        BlockBook book = turn.Player.Blocks;
        if (book.OpenIn is null)
        {
            book.OpenIn = [];
            foreach (string block in book.All.Where(block => block.Value.IsOpen).Select(block => block.Key))
            {
                foreach (string land in turn.Rules.Atlas.IdsAround(block))
                {
                    int before = book.OpenIn.GetValueOrDefault(land);
                    book.OpenIn[land] = before + 1;
                    // Same stop as in Set, with the level read from the first digit of the id. The
                    // two must agree, or rebuilt counts would differ from updated ones.
                    if (before > 0 && land[0] >= '0' + SharedLevel)
                    {
                        break;
                    }
                }
            }
        }

        return book.OpenIn;
    }
}
