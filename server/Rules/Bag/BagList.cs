/*
 * Turns the player's Items into rows for the game's bag page and clears the marks of new ones.
 * Tell gets a predicate for the filter word from Filter, sorts what fits and splits each item's
 * total into free, pocketed and worn pieces. Seen is a separate call, so listing alone leaves the
 * marks as they are.
 */
using System;
using System.Linq;
using MasterData;
using Wire = App.Network.Entity.Item;

namespace Server.Rules;

/// <summary>The bag's pages, by the words of their filters. What came last stands at the top.</summary>
public static class BagList
{
    public static Wire.Item[] Tell(Turn turn, string filter)
    {
        Func<itemDataRecord, bool> fits = Filter(turn, filter);
        return
        [
            .. turn.Player.Items.Where(row => fits(turn.Tables.Items[row.Key]))
                .OrderByDescending(row => row.Value.Came).ThenBy(row => turn.Tables.Items[row.Key].SortNum)
                .Select(row => new Wire.Item
                {
                    id = row.Key,
                    bagCount = Bag.Free(turn, row.Key),
                    pocketCount = Bag.InPockets(turn, row.Key),
                    equipmentCount = Outfits.Worn(turn, row.Key),
                    isNew = row.Value.IsNew,
                }),
        ];
    }

    /// <summary>
    /// Items that the player doesn't have are skipped, so the request may name some that are gone
    /// by now.
    /// </summary>
    public static void Seen(Turn turn, int[] items)
    {
        foreach (int item in items.Where(turn.Player.Items.ContainsKey))
        {
            turn.Player.Items[item].IsNew = false;
        }
    }

    /// <summary>
    /// An unknown word lets everything pass, while skin and sync let nothing pass.
    /// </summary>
    private static Func<itemDataRecord, bool> Filter(Turn turn, string filter)
    {
        Func<itemDataRecord, bool> Kind(params int[] kinds) => item => kinds.Contains(turn.Tables.ItemTypes[item.Type].Kind2);
        // Reads as (Kind1 == 13) == wanted, so Material(false) takes all but kind 13. Kind looks
        // at Kind2 instead, which is why a tool has to pass both tests.
        Func<itemDataRecord, bool> Material(bool wanted) => item => turn.Tables.ItemTypes[item.Type].Kind1 == 13 == wanted;
        return filter switch
        {
            "tool" => item => Kind(10, 20)(item) && Material(false)(item),
            "material" => Material(true),
            "equipment" => Kind(30, 40, 50, 60, 80),
            "weapon" => Kind(30),
            "shield" => Kind(40),
            "armor" => Kind(50),
            "accessory" => Kind(60),
            "orb" => Kind(80),
            "sellable" => item => item.Sellable && Bag.Free(turn, item.Id) > 0,
            "battle_enable" => item => item.BattleEnable,
            "alternate_treasure_slot_expand" => item => turn.Tables.ChestSlots.Any(product => product.ItemId == item.Id),
            "alternate_inventory_expand" or "inventory_expand" => item => turn.Tables.BagSizes.Any(product => product.ItemId == item.Id),
            "alternate_battle_continue" => item => turn.Tables.Continues.Any(product => product.ItemId == item.Id),
            "skin" or "sync" => _ => false,
            _ => _ => true,
        };
    }
}
