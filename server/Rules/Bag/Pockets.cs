using System;
using System.Collections.Generic;
using System.Linq;
using Server.Players;
using Wire = App.Network.Entity;

namespace Server.Rules;

/// <summary>What is at hand in battle. A pocket keeps its place for an item when it is used up, until it is emptied or gets another one.</summary>
public static class Pockets
{
    /// <summary>Fills all pockets anew; those that aren't named are emptied.</summary>
    public static void Change(Turn turn, Wire.Player.PlayerPocketUpdating[] wish)
    {
        Pocket?[] pockets = turn.Player.Pockets;
        Array.Clear(pockets);
        foreach (Wire.Player.PlayerPocketUpdating filled in wish.Where(filled => filled.id != 0))
        {
            if (filled.slot < 1 || filled.slot > pockets.Length || pockets[filled.slot - 1] is not null
                || turn.Tables.Items.GetValueOrDefault(filled.id) is not { BattleEnable: true } item
                || filled.count < 0 || filled.count > item.PocketLimitCount || Bag.Free(turn, filled.id) < filled.count)
            {
                throw new Refusal(Code.BadRequest);
            }

            pockets[filled.slot - 1] = new Pocket { Item = filled.id, Count = filled.count };
        }
    }

    /// <summary>What a battle used up, never more than there was.</summary>
    public static void Use(Turn turn, Wire.Battle.UsedPocketItem[] used)
    {
        foreach (Wire.Battle.UsedPocketItem item in used)
        {
            if (At(turn, item.slot) is { } pocket && pocket.Item == item.id)
            {
                Take(turn, item.slot, Math.Clamp(item.count, 0, pocket.Count));
            }
        }
    }

    /// <summary>Slots count from 1.</summary>
    public static void Take(Turn turn, int slot, int count)
    {
        Pocket pocket = turn.Player.Pockets[slot - 1]!;
        pocket.Count -= count;
        Bag.Remove(turn, pocket.Item, count);
    }

    /// <summary>What is left.</summary>
    public static T[] Tell<T>(Turn turn)
        where T : Wire.Battle.RemainingPocketItem, new() =>
    [
        .. turn.Player.Pockets.Select((pocket, i) => (pocket, Slot: (sbyte)(i + 1))).Where(row => row.pocket is not null)
            .Select(row => new T { id = row.pocket!.Item, count = row.pocket.Count, slot = row.Slot }),
    ];

    /// <summary>Nothing in an empty slot, and in one that doesn't exist.</summary>
    public static Pocket? At(Turn turn, int slot) => turn.Player.Pockets.ElementAtOrDefault(slot - 1);
}
