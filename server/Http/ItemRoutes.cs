/*
 * Maps the addresses for the bag, magic, monster book, presents and drips. Most handlers pass the
 * turn on to the rules; the marks for new things are partly cleared right here, on the player's
 * own records. Nothing here saves, because GameApi saves the players after each handler that
 * succeeds.
 */
using System.Collections.Generic;
using Server.Players;
using Server.Rules;
using Wire = App.Network.Entity;

namespace Server.Http;

/// <summary>The bag, magic, the monster book, presents and drips.</summary>
internal static class ItemRoutes
{
    public static void Add(GameApi api)
    {
        // A filter that wasn't sent arrives as an empty string, not as null; the same goes for
        // _sort below.
        api.Get("/my/inventory", call => call.Page(BagList.Tell(call.Turn, call.Asked("_filter"))));
        api.Post<int[]>("/my/inventory/dropNew", (call, items) => BagList.Seen(call.Turn, items));
        // An item that isn't a whole number is refused as NotFound before ItemUse is reached.
        api.Post("/my/inventory/{item}/use", call => ItemUse.Use(call.Turn, call.NumberNamed("item")));
        api.Post<Wire.Item.ItemSelling[]>("/my/inventory/sell", (call, wishes) => TownShops.Sell(call.Turn, wishes));
        api.Post("/my/inventory/expand", call => BagSizes.Buy(call.Turn));

        api.Get("/my/magics", call => Call.List(Magic.List(call.Turn)));
        // Clears the mark on all magic at once, whereas the bag's dropNew is told which items were
        // seen.
        api.Post("/my/magics/dropNew", call => SeenAll(call.Turn.Player.Magic.Values));
        api.Get("/my/monsterDexes", call => call.Page(MonsterBook.List(call.Turn), MonsterBook.Info(call.Turn)));

        api.Get("/my/presentBoxes", call => call.Page(PresentBox.List(call.Turn, call.Asked("_sort"))));
        api.Post("/my/presentBoxes/dropNew", call => call.Turn.Player.Presents.ForEach(present => present.IsNew = false));
        api.Post<string[]>("/my/presentBoxes/receive", (call, ids) => Call.List(PresentBox.Receive(call.Turn, ids)));

        api.Get("/my/itemDrips", call => call.Page(Drips.ListItems(call.Turn, call.Asked("_sort"))));
        api.Post("/my/itemDrips/{id}/drip", call => Drips.DripItem(call.Turn, call.NumberNamed("id")));
        api.Get("/my/monsterDripEnergies", call => call.Page(Drips.ListMonsters(call.Turn, call.Asked("_sort"))));
        api.Post("/my/monsterDripEnergies/{id}/drip", call => Drips.DripMonster(call.Turn, call.NumberNamed("id")));
        api.Post("/my/monsterDripEnergies/dropNew", call => SeenAll(call.Turn.Player.Monsters.Values));
    }

    /// <summary>
    /// The compiler picks between the two overloads by the type of the elements. Only a flag on
    /// each record changes, not the collection, so it may be done while walking through it.
    /// </summary>
    private static void SeenAll(IEnumerable<MagicSkill> skills)
    {
        foreach (MagicSkill skill in skills)
        {
            skill.IsNew = false;
        }
    }

    private static void SeenAll(IEnumerable<MonsterRecord> monsters)
    {
        foreach (MonsterRecord monster in monsters)
        {
            monster.IsNew = false;
        }
    }
}
