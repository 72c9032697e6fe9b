/*
 * Gathers a player's state into the one answer that the game reads, and takes a new name and look.
 * Tell builds the answer from the turn, with TellPlayer for the player and Worn for the arrays of
 * orbs and charms. Stored places are counted from index 0 with 0 or null for empty, while the
 * answer counts slots from 1 and leaves empty orbs, charms and pockets out.
 */
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>All that the game is told of a player at once.</summary>
public static class Profile
{
    /// <summary>
    /// Goes through the shops of the tables, not those of the player, so a shop that the player has
    /// no entry for is told too, with exp 0.
    /// </summary>
    public static Wire.Player.PlayerWithOtherParams Tell(Turn turn) => new()
    {
        player = TellPlayer(turn),
        fieldEfficacies = Boosts.Tell(turn),
        placeFunctions =
        [
            .. turn.Tables.Shops.Keys.Select(kind => new Wire.BlockState.PlaceFunction { id = kind, exp = turn.Player.Shops.GetValueOrDefault(kind) }),
        ],
        nextRegularBlockBonus = TownThanks.Next(turn),
    };

    public static void Change(Turn turn, Wire.Player.PlayerUpdating wish)
    {
        // The result isn't used, so a bad name can only be stopped by an exception, which has to
        // come before the name is stored.
        NewPlayer.CheckName(turn.Rules, wish.name);
        turn.Player.Name = wish.name;
        turn.Player.Look = Looks.Has(turn.Tables, turn.Player.Looks, wish.skinId) ? wish.skinId : throw new Refusal(Code.BadRequest);
    }

    /// <summary>
    /// Pockets get their slot number before the empty ones are dropped, so the third stays slot 3
    /// when the second is empty. Metres lose their fraction as in Walks.Report, so both tell the
    /// total the same way: 12.9 gives 12.
    /// </summary>
    private static Wire.Player.Player TellPlayer(Turn turn)
    {
        Player player = turn.Player;
        Outfit outfit = player.Outfit;
        return new Wire.Player.Player
        {
            id = player.Id.ToString(),
            name = player.Name,
            rankExp = player.RankPoints.ToString(),
            pendingRankExp = player.PendingRankPoints.ToString(),
            gold = player.Gold,
            vmp = player.Points,
            lvExp = player.Experience,
            hp = player.Hp,
            mp = player.Mp,
            maxInventoryCount = player.BagSize,
            blockFantasticCount = player.Blocks.CountOpen,
            skinId = player.Look,
            extraHp = player.ExtraHp,
            extraMp = player.ExtraMp,
            extraAttack = player.ExtraAttack,
            extraDefence = player.ExtraDefence,
            weapon = outfit.Weapon == 0 ? null : new Wire.Player.Weapon { id = outfit.Weapon, inventoryCount = Bag.Free(turn, outfit.Weapon) },
            weaponOrbs = [.. Worn(turn, outfit.WeaponOrbs).Select(orb => new Wire.Player.WeaponOrb { slot = orb.Slot, id = orb.Item, inventoryCount = orb.Count })],
            shield = outfit.Shield == 0 ? null : new Wire.Player.Shield { id = outfit.Shield, inventoryCount = Bag.Free(turn, outfit.Shield) },
            shieldOrbs = [.. Worn(turn, outfit.ShieldOrbs).Select(orb => new Wire.Player.ShieldOrb { slot = orb.Slot, id = orb.Item, inventoryCount = orb.Count })],
            protector = outfit.Armor == 0 ? null : new Wire.Player.Protector { id = outfit.Armor, inventoryCount = Bag.Free(turn, outfit.Armor) },
            accessories = [.. Worn(turn, outfit.Charms).Select(charm => new Wire.Player.Accessory { slot = charm.Slot, id = charm.Item, inventoryCount = charm.Count })],
            magics = [.. player.MagicSlots.Select((type, i) => new Wire.Player.Magic { slot = (sbyte)(i + 1), type = type })],
            pockets = [.. player.Pockets.Select((pocket, i) => pocket is null ? null : new Wire.Player.Pocket
            {
                slot = (sbyte)(i + 1),
                id = pocket.Item,
                count = pocket.Count,
                inventoryCount = Bag.Free(turn, pocket.Item),
            }).OfType<Wire.Player.Pocket>()],
            treasureBoxKeyCount = player.Keys,
            maxBlockArea = player.LargestArea.ToString(),
            totalBlockArea = player.OpenedArea.ToString(),
            totalMoveDistance = ((long)player.Walk.Metres).ToString(),
        };
    }

    /// <summary>
    /// Numbers are given before the filter, so gaps keep their place: {7, 0, 9} gives slots 1 and
    /// 3. Bag.Free is therefore asked about item 0 as well and has to bear it.
    /// </summary>
    private static IEnumerable<(sbyte Slot, int Item, int Count)> Worn(Turn turn, int[] items) =>
        items.Select((item, i) => ((sbyte)(i + 1), item, Bag.Free(turn, item))).Where(worn => worn.item != 0);
}
