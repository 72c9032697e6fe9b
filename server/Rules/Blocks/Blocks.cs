/*
 * Tells how city blocks stand for the player and records visits. The predicates IsOpen, IsVisited
 * and IsRipe read the player's block records and the clock, and Openings and Harvests decide by
 * them. Fill turns the same facts into the fields of an answer, so it has to run after a change,
 * not before. Opening and closing happen in Openings and Lands; Visit writes only the time of the
 * visit.
 */
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Server.World;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>City blocks as the player finds them, and what a touch of the circle does to them.</summary>
public static class Blocks
{
    /// <summary>
    /// In seconds, like turn.Now.
    /// </summary>
    private const int VisitLasts = 24 * 3600;

    /// <summary>Grounds are numbered by what stands on them.</summary>
    private const int FirstGround = 700_000_000;

    /// <summary>Every block that was asked for, touched or not; an id that none has is left out.</summary>
    public static Wire.BlockState.StateResponse[] List(Turn turn, IEnumerable<string> ids) =>
    [
        .. ids.Distinct().Select(turn.Rules.Atlas.Find).OfType<Lot>().Select(lot => Fill(turn, lot, new Wire.BlockState.StateResponse
        {
            criterionBox = Gifts.On(turn, lot) is { } gift ? new Wire.BlockState.CriterionBoxStateResult { id = gift.Id } : null,
            remoteRequired = new Wire.BlockState.RemoteRequired
            {
                vmp = turn.Numbers["open from afar", "points"],
                walkStone = turn.Numbers["open from afar", "walk stones"],
            },
            resetRequired = new Wire.BlockState.ResetRequired
            {
                vmp = turn.Numbers["make fresh again", "points"],
                walkStone = turn.Numbers["make fresh again", "walk stones"],
            },
        })),
    ];

    /// <summary>Marks a block for a day, so that it can be opened later from further away.</summary>
    public static Wire.BlockState.StateChangingResponse Visit(Turn turn, string id)
    {
        Lot lot = turn.Rules.Atlas.Find(id) ?? throw new Refusal(Code.BadRequest);
        // The circle is checked first, so even an open block is refused when it is out of reach.
        if (!Circle.Touches(turn, lot))
        {
            throw new Refusal(Code.TooFarAway, turn.IsJapanese
                ? "この街区は、まだ輪の外です。\nもう少し近づいてください。"
                : "That block is still outside your circle.\nWalk a little closer.");
        }

        // An open block gets no new visit time; the answer still tells how it stands.
        if (!IsOpen(turn, id))
        {
            turn.Player.Blocks.Change(id).Visited = turn.Now;
        }

        return BlockAnswers.Single(turn, Fill(turn, lot, new Wire.BlockState.StateChangingResult()), new Wire.PlayerRankUpable.PlayerRankUpable());
    }

    /// <summary>
    /// A block without a record fails the pattern and counts as closed.
    /// </summary>
    public static bool IsOpen(Turn turn, string id) => turn.Player.Blocks.Find(id) is { IsOpen: true };

    /// <summary>
    /// The time is widened to long before the day is added, so the sum can't overflow. A visit at
    /// second 1,000 holds through second 87,399.
    /// </summary>
    public static bool IsVisited(Turn turn, string id) => turn.Player.Blocks.Find(id) is { } block && turn.Now < (long)block.Visited + VisitLasts;

    /// <summary>
    /// Blocks with a shop never ripen. Openings.Open leaves Gathered at 0, so the wait for the
    /// first harvest is counted from time zero and not from the opening.
    /// </summary>
    public static bool IsRipe(Turn turn, Lot lot) =>
        lot.Shop is null && turn.Player.Blocks.Find(lot.Id) is { IsOpen: true } block && turn.Now >= (long)block.Gathered + Ground(turn, lot).NextHarvestLimit;

    /// <summary>
    /// The key is the base plus the number of the block's use: use 3 is looked up as 700000003.
    /// </summary>
    public static blockFixturesRecord Ground(Turn turn, Lot lot) => turn.Tables.Grounds[FirstGround + (int)lot.Block.Use];

    /// <summary>Writes into an answer how the block stands.</summary>
    public static T Fill<T>(Turn turn, Lot lot, T state)
        where T : Wire.BlockState.State
    {
        BlockRecord? block = turn.Player.Blocks.Find(lot.Id);
        bool isOpen = block is { IsOpen: true };
        state.blockId = lot.Id;
        // Open ground is Fantastic and an open shop Vacant. A closed block is Visited for a day
        // after a visit, otherwise Blank.
        state.stateNumber = isOpen ? lot.Shop is null ? Wire.BlockState.StateNumber.Fantastic : Wire.BlockState.StateNumber.Vacant
            : IsVisited(turn, lot.Id) ? Wire.BlockState.StateNumber.Visited : Wire.BlockState.StateNumber.Blank;
        state.fixtureId = isOpen ? Ground(turn, lot).Id : null;
        // A stored 0 means that there was no harvest, and is told as null.
        state.lastGatherTime = isOpen && block!.Gathered > 0 ? block.Gathered : null;
        state.lastVisitTime = block?.Visited > 0 ? block.Visited : null;
        if (lot.Shop is { } shop)
        {
            // Shop experience is kept by kind, not by block: two shops of one kind show the same
            // number, and 0 stands for a kind without an entry.
            int kind = turn.Tables.ShopKinds[(int)shop];
            state.place = new Wire.BlockState.Place { id = PlaceTiles.IdOf(lot.Block), isActive = isOpen };
            state.placeFunction = new Wire.BlockState.PlaceFunction { id = kind, exp = turn.Player.Shops.GetValueOrDefault(kind) };
        }

        return state;
    }
}
