using System;
using System.Collections.Generic;
using System.Linq;
using MasterData;
using Server.Players;

namespace Server.Rules;

/// <summary>What became of things that a player was given.</summary>
/// <param name="Count">All of them, also those that found no room.</param>
/// <param name="IsPresent">They wait among the presents.</param>
/// <param name="Destroyed">More of them than anybody may have.</param>
public readonly record struct Gain(int Item, int Count, bool IsNew, bool IsPresent, int Destroyed);

/// <summary>The player's belongings. What is worn or in a pocket counts among them.</summary>
public static class Bag
{
    private const int NoRoomReason = 520001008;

    public static int Count(Turn turn, int item) => turn.Player.Items.GetValueOrDefault(item)?.Count ?? 0;

    /// <summary>What is neither worn nor in a pocket.</summary>
    public static int Free(Turn turn, int item) => Count(turn, item) - InPockets(turn, item) - Outfits.Worn(turn, item);

    public static int InPockets(Turn turn, int item) => turn.Player.Pockets.Sum(pocket => pocket?.Item == item ? pocket.Count : 0);

    /// <summary>Whether an item of another kind would find room.</summary>
    public static bool HasRoom(Turn turn, int item) =>
        turn.Player.Items.ContainsKey(item) || turn.Player.Items.Count < turn.Player.BagSize;

    /// <summary>Chest keys hang on their ring; what is new and finds no room becomes a present.</summary>
    public static Gain Add(Turn turn, int item, int count)
    {
        if (Effects.Find(turn, item, EffectKind.ChestKey) is { } key)
        {
            return new Gain(item, count, false, false, AddKeys(turn, key.Value * count));
        }

        if (!HasRoom(turn, item))
        {
            PresentBox.Give(turn, new Gift(item, count), NoRoomReason, PresentBox.Month);
            return new Gain(item, count, true, true, 0);
        }

        itemDataRecord data = turn.Tables.Items[item];
        bool isNew = !turn.Player.Items.TryGetValue(item, out Belonging? owned);
        if (isNew)
        {
            turn.Player.Items[item] = owned = new Belonging { IsNew = true };
        }

        int kept = Math.Clamp(data.LimitCount - owned!.Count, 0, count);
        owned.Count += kept;
        owned.Came = kept > 0 ? turn.Now : owned.Came;
        return new Gain(item, count, isNew, false, count - kept);
    }

    /// <summary>Takes free ones, as far as there are enough.</summary>
    public static bool TryTake(Turn turn, int item, int count)
    {
        if (count < 0 || Free(turn, item) < count)
        {
            return false;
        }

        Remove(turn, item, count);
        return true;
    }

    /// <summary>Wherever they were; whoever calls has seen that they are there.</summary>
    public static void Remove(Turn turn, int item, int count)
    {
        if (count > 0 && (turn.Player.Items[item].Count -= count) == 0)
        {
            turn.Player.Items.Remove(item);
        }
    }

    /// <summary>How many were too many.</summary>
    public static int AddKeys(Turn turn, int count)
    {
        int kept = Math.Clamp(turn.Numbers["limit", "chest keys"] - turn.Player.Keys, 0, count);
        turn.Player.Keys += kept;
        return count - kept;
    }
}
