/*
 * Maps what the game asks about blocks onto three GameApi objects, each with a base address of its
 * own: block states, encounters, and the player's bonuses, percents and speeds. The handlers pass
 * the turn and the sent ids on to the rules. Lists of ids are cut to Most first, which bounds the
 * work of one request while all others wait for it.
 */
using System.Linq;
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>Blocks, who stands on them, and what walking and opening bring.</summary>
internal static class BlockRoutes
{
    /// <summary>More than the game ever asks for at once.</summary>
    private const int Most = 256;

    public static void Add(GameApi game, GameApi blocks, GameApi encounters)
    {
        // The ids come as a repeated query key. What goes beyond Most is dropped without a
        // refusal: of 300 ids, the first 256 are answered.
        blocks.Get("/states", call => Call.List(Blocks.List(call.Turn, call.AllAsked("blockIds[]").Take(Most))));
        blocks.Put<Wire.BlockState.StateUpdating>("/states/visit", (call, wish) => Blocks.Visit(call.Turn, wish.blockId));
        blocks.Put<Wire.BlockState.StateUpdatingsWithTapLocation>("/states/tap", (call, wish) => Openings.Tap(call.Turn, wish.blockIds.Take(Most)));
        blocks.Put<Wire.BlockState.StateUpdatingWithOtherParams>("/states/remote", (call, wish) =>
            Openings.FromAfar(call.Turn, wish.blockId, wish.consumptionType));
        blocks.Put<Wire.BlockState.StateUpdatingWithConsumptionType>("/states/reset", (call, wish) =>
            Openings.Close(call.Turn, wish.blockId, wish.consumptionType));

        // This only lists, but as a PUT it falls under the request numbers: a repeat with the same
        // number gets the kept list, not a fresh one.
        encounters.Put<Wire.Encount.EncountBlock>("/encounts", (call, wish) => Call.List(Encounters.List(call.Turn, wish.blockIds.Take(Most))));
        encounters.Get("/encounts/rankBossMonsters", call => Call.List(Encounters.Bosses(call.Turn)));

        game.Get("/my/blockBonuses", call => new Wire.BlockBonus.NotReceivedBlockBonus { blockBonus = BlockBonuses.Next(call.Turn) });
        game.Post<Wire.BlockBonus.Receiving>("/my/blockBonuses", (call, choice) => BlockBonuses.Receive(call.Turn, choice));
        game.Get("/my/regularBlockBonuses", call =>
            new Wire.BlockBonus.NotReceivedRegularBlockBonus { existsRegularBonus = TownThanks.IsWaiting(call.Turn) });
        game.Post("/my/regularBlockBonuses", call => TownThanks.Receive(call.Turn));
        game.Put<Wire.Block.BlockIds>("/my/blockPercents", (call, wish) => new Wire.BlockPercent.BlockPercentsAndBlockBonus
        {
            blockPercents = [.. Lands.Percents(call.Turn, wish.blockIds.Take(Most))],
            blockBonus = BlockBonuses.Next(call.Turn),
        });
        game.Post("/my/speeds", call => Walks.Report(call.Turn));
    }
}
