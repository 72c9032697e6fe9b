/*
 * Reads and changes what a player wears, and tells Strength which items have effects. Each public
 * Change hands a Put for its kind of wish to the private Change, which writes the wish into the
 * outfit first and then checks the outcome as a whole: the kind of each item, then that enough
 * pieces are owned. A failed check throws a Refusal, and only a change that passes goes on to cut
 * HP and MP down to the new maximum. In the outfit 0 stands for an empty place.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;
using Wire = App.Network.Entity.Player;

namespace Server.Rules;

/// <summary>What the player wears. Only what is owned, of the right kind and in a slot that is there can be put on.</summary>
public static class Outfits
{
    /// <summary>The kinds of items, as the tables number them.</summary>
    private const int Weapon = 30, Shield = 40, Armor = 50, Charm = 60, Orb = 80;

    /// <summary>How many pieces of an item are worn.</summary>
    public static int Worn(Turn turn, int item) => All(turn.Player.Outfit).Count(worn => worn == item);

    /// <summary>What has effects: orbs only where the weapon or shield has a slot for them.</summary>
    public static IEnumerable<int> Effective(Turn turn)
    {
        Outfit outfit = turn.Player.Outfit;
        // An orb past the slots stays worn but has no effect: with OrbSlot 1, orbs {7, 9} give
        // only 7. Position counts, so {0, 9} gives none, as the zero takes the slot and is dropped
        // afterwards.
        return new[] { outfit.Weapon, outfit.Shield }
            .Concat(outfit.WeaponOrbs.Take(Slots(turn, outfit.Weapon))).Concat(outfit.ShieldOrbs.Take(Slots(turn, outfit.Shield))).Concat(outfit.Charms)
            .Where(item => item != 0);
    }

    public static void Change(Turn turn, Wire.PlayerWeaponAndOrbsUpdating wish) => Change(turn, outfit => Put(outfit, wish));

    public static void Change(Turn turn, Wire.PlayerShieldAndOrbsUpdating wish) => Change(turn, outfit => Put(outfit, wish));

    public static void Change(Turn turn, Wire.PlayerProtectorAndAccessoriesUpdating wish) => Change(turn, outfit => Put(outfit, wish));

    /// <summary>All at once, since an orb may go from the shield to the weapon.</summary>
    public static void Change(Turn turn, Wire.PlayerEquipmentsUpdating wish) => Change(turn, outfit =>
    {
        Put(outfit, wish.weaponAndOrbs ?? throw new Refusal(Code.BadRequest));
        Put(outfit, wish.shieldAndOrbs ?? throw new Refusal(Code.BadRequest));
        Put(outfit, wish.protectorAndAccessories ?? throw new Refusal(Code.BadRequest));
    });

    /// <summary>Puts on what was just got, or has it at hand.</summary>
    internal static void TakeInHand(Turn turn, int item)
    {
        itemDataRecord data = turn.Tables.Items[item];
        Outfit outfit = turn.Player.Outfit;
        switch (turn.Tables.ItemTypes[data.Type].Kind2)
        {
            case Weapon:
                outfit.Weapon = item;
                break;
            case Shield:
                outfit.Shield = item;
                break;
            case Armor:
                outfit.Armor = item;
                break;
            default:
                // Whatever is no weapon, shield or armor, so charms and orbs too, takes the place
                // of what the first pocket held. With 12 free and a PocketLimitCount of 5 the
                // pocket gets 5.
                turn.Player.Pockets[0] = new Pocket { Item = item, Count = Math.Min(Bag.Free(turn, item), data.PocketLimitCount) };
                break;
        }
    }

    /// <summary>
    /// The wish replaces the whole set: no weapon becomes 0, and an orb slot that isn't named ends
    /// up empty.
    /// </summary>
    private static void Put(Outfit outfit, Wire.PlayerWeaponAndOrbsUpdating wish) =>
        (outfit.Weapon, outfit.WeaponOrbs) = (wish.weapon ?? 0, Place(wish.orbs.Select(orb => (orb.slot, orb.id)), Player.OrbSlots));

    private static void Put(Outfit outfit, Wire.PlayerShieldAndOrbsUpdating wish) =>
        (outfit.Shield, outfit.ShieldOrbs) = (wish.shield ?? 0, Place(wish.orbs.Select(orb => (orb.slot, orb.id)), Player.OrbSlots));

    private static void Put(Outfit outfit, Wire.PlayerProtectorAndAccessoriesUpdating wish) =>
        (outfit.Armor, outfit.Charms) = (wish.protector ?? 0, Place(wish.accessories.Select(charm => (charm.slot, charm.id)), Player.CharmSlots));

    private static void Change(Turn turn, Action<Outfit> change)
    {
        Outfit outfit = turn.Player.Outfit;
        change(outfit);
        Check(turn, Weapon, outfit.Weapon);
        Check(turn, Shield, outfit.Shield);
        Check(turn, Armor, outfit.Armor);
        Check(turn, Charm, outfit.Charms);
        Check(turn, Orb, [.. outfit.WeaponOrbs, .. outfit.ShieldOrbs]);
        // Looks at the finished outfit, so an orb that moves from shield to weapon isn't counted
        // in both.
        if (All(outfit).Any(item => item != 0 && Bag.Free(turn, item) < 0))
        {
            throw new Refusal(Code.BadRequest);
        }

        Strength.Limit(turn);
    }

    private static void Check(Turn turn, int kind, params int[] items)
    {
        foreach (int item in items.Where(item => item != 0))
        {
            if (turn.Tables.Items.GetValueOrDefault(item) is not { } data || turn.Tables.ItemTypes[data.Type].Kind2 != kind)
            {
                throw new Refusal(Code.BadRequest);
            }
        }
    }

    private static int[] Place(IEnumerable<(sbyte Slot, int Item)> wish, int slots)
    {
        int[] placed = new int[slots];
        foreach ((sbyte slot, int item) in wish)
        {
            // Slots are told from 1 on, so slot 1 goes to index 0; 0 or anything above the length
            // is refused. If a slot is named twice, the later item stays.
            placed[slot >= 1 && slot <= slots ? slot - 1 : throw new Refusal(Code.BadRequest)] = item;
        }

        return placed;
    }

    private static int Slots(Turn turn, int item) => turn.Tables.Items.GetValueOrDefault(item)?.OrbSlot ?? 0;

    /// <summary>
    /// Empty places come along as 0, so callers have to skip them; orbs without a working slot
    /// count as worn too.
    /// </summary>
    private static IEnumerable<int> All(Outfit outfit) =>
        [outfit.Weapon, outfit.Shield, outfit.Armor, .. outfit.WeaponOrbs, .. outfit.ShieldOrbs, .. outfit.Charms];
}
