/*
 * Keeps the player's experience in each type of magic and the order in which learned types are
 * placed. TryLearn adds types and experience; Place accepts only types that are already there.
 */
using System;
using System.Linq;
using System.Numerics;
using Server.Players;
using Wire = App.Network.Entity.Magic;

namespace Server.Rules;

/// <summary>Types of magic and how far they are learned.</summary>
public static class Magic
{
    private const int FirstType = 10_000_501;

    public static Wire.Magic[] List(Turn turn) =>
        [.. turn.Player.Magic.Select(skill => new Wire.Magic { type = skill.Key, exp = skill.Value.Experience, isNew = skill.Value.IsNew })];

    /// <summary>Only learned types have a place.</summary>
    public static void Place(Turn turn, App.Network.Entity.Player.PlayerMagicUpdating[] wish)
    {
        // Only the order of the slots survives: wishes for slots 1 and 3 become the first and
        // second entry, and a type named twice keeps its earlier place.
        int[] types = [.. wish.OrderBy(magic => magic.slot).Select(magic => magic.type).Distinct()];
        turn.Player.MagicSlots.Clear();
        turn.Player.MagicSlots.AddRange(types.All(turn.Player.Magic.ContainsKey) ? types : throw new Refusal(Code.BadRequest));
    }

    /// <summary>False when nothing is left to learn.</summary>
    public static bool TryLearn(Turn turn, int bit, int experience)
    {
        // The highest set bit picks the type: bit 1 gives 10000501, bit 4 gives 10000503.
        int type = FirstType + BitOperations.Log2((uint)bit), most = turn.Tables.MagicLevels[type].Max(level => level.Exp);
        if (!turn.Player.Magic.TryGetValue(type, out MagicSkill? skill))
        {
            turn.Player.Magic[type] = skill = new MagicSkill { IsNew = true };
        }

        if (skill.Experience >= most)
        {
            return false;
        }

        // With 95 learned, 10 more and a limit of 100, the result is 100.
        skill.Experience = Math.Min(skill.Experience + experience, most);
        return true;
    }
}
