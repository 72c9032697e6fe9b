/*
 * Maps the addresses for opening, thawing and moving chests and for listing and buying their
 * slots, and leaves the work to Chests and ChestSlots.
 */
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>Chests and their slots.</summary>
internal static class ChestRoutes
{
    public static void Add(GameApi api)
    {
        api.Post<Wire.TreasureBox.TreasureBoxOpening>("/my/treasureBoxes/{id}/open", (call, wish) => Chests.Open(call.Turn, call.Named("id"), wish));
        api.Post<Wire.TreasureBox.TreasureBoxUnfreezing>("/my/treasureBoxes/{id}/unfreeze", (call, wish) =>
            Chests.Thaw(call.Turn, call.Named("id"), wish.useWalkStone));
        api.Post("/my/treasureBoxes/{id}/move", call => Chests.Move(call.Turn, call.Named("id")));
        // Only the exact word earliest_can_open asks for the next chest to open; any other word,
        // or none, gets the next one to be lost.
        api.Get("/my/treasureBoxSlot", call => new Wire.TreasureBoxSlot.TreasureBoxSlotNotify
        {
            treasureBoxSlot = call.Asked("notifyType") == "earliest_can_open" ? ChestSlots.NextToOpen(call.Turn) : ChestSlots.NextToLose(call.Turn),
        });
        // Page cuts the list by _limit and _offset, while Info goes along uncut as the page's
        // value.
        api.Get("/my/treasureBoxSlots", call =>
            call.Page(ChestSlots.List(call.Turn, call.Asked("_filter") == "discovered", call.Asked("_sort")), ChestSlots.Info(call.Turn)));
        api.Post<Wire.TreasureSlotShop.Product>("/my/treasureBoxSlots/expand", (call, wish) => ChestSlots.Buy(call.Turn, wish));
    }
}
