/*
 * Uses up one piece of an item, from the bag or from a pocket, and applies its effects to the
 * player. Both ways in check that the item can be used on the map, take the piece and hand over to
 * Apply, which runs through the effects and gathers the codes of those that did nothing.
 */
using System.Collections.Generic;
using System.Linq;

namespace Server.Rules;

/// <summary>Books and tools. One that would change nothing is refused, and kept.</summary>
public static class ItemUse
{
    /// <summary>Out of the bag.</summary>
    public static void Use(Turn turn, int item)
    {
        // TryTake counts only free pieces, so one that is worn or in a pocket can't be used this
        // way.
        if (!Bag.TryTake(turn, item, 1) || turn.Tables.Items[item] is not { MapEnable: true })
        {
            throw new Refusal(Code.NotFound);
        }

        Apply(turn, item);
    }

    /// <summary>Out of a pocket; slots count from 1. Gives the codes of effects that did nothing.</summary>
    public static int[] UsePocket(Turn turn, int slot)
    {
        // At gives null for a slot out of range, and a pocket that is used up stays with Count 0;
        // the pattern turns both away.
        if (Pockets.At(turn, slot) is not { Count: > 0 } pocket || turn.Tables.Items[pocket.Item] is not { MapEnable: true })
        {
            throw new Refusal(Code.NotFound);
        }

        Pockets.Take(turn, slot, 1);
        return Apply(turn, pocket.Item);
    }

    /// <summary>
    /// One effect that works is enough: an item for HP and MP, used at full HP, still fills MP and
    /// gives back HpFull. If none works it throws, with the effect's own code if there was just
    /// one, else with the general code, also for an item without effects.
    /// </summary>
    private static int[] Apply(Turn turn, int item)
    {
        List<Code> failed = [];
        bool changed = false;
        foreach (Effect effect in Effects.Of(turn.Tables, item).ToArray())
        {
            Code? fault = Apply(turn, effect);
            changed |= fault is null;
            if (fault is { } code)
            {
                failed.Add(code);
            }
        }

        return changed ? [.. failed.Select(code => (int)code)] : throw new Refusal(failed.Count == 1 ? failed[0] : Code.NothingWouldChange);
    }

    /// <summary>
    /// Null means that the effect has changed something.
    /// </summary>
    private static Code? Apply(Turn turn, Effect effect)
    {
        switch (effect.Kind)
        {
            case EffectKind.Heal:
                // Part is a share of the maximum, cut to whole points: with a MaxHp of 250 and a
                // Part of 0.25, 62 are added to Value.
                return Strength.AddHp(turn, effect.Value + (int)(effect.Part * Strength.MaxHp(turn))) > 0 ? null : Code.HpFull;
            case EffectKind.FillMagic:
                return Strength.AddMp(turn, effect.Value + (int)(effect.Part * Strength.MaxMp(turn))) > 0 ? null : Code.MpFull;
            case EffectKind.Cure:
                return Ailments.TryCure(turn, effect.Bits) ? null : Code.NothingToCure;
            case EffectKind.MagicExperience:
                return Magic.TryLearn(turn, effect.Bits, effect.Value) ? null : Code.MagicAtItsHighest;
            case EffectKind.ChestSlots:
                ChestSlots.Extend(turn, effect.Value);
                return null;
            case EffectKind.LargerBag:
                BagSizes.Extend(turn, effect.Value);
                return null;
            // Stands after the named kinds, so it only catches others that last for a time.
            case var _ when effect.Seconds > 0:
                Boosts.Begin(turn, effect);
                return null;
            default:
                return Code.NothingWouldChange;
        }
    }
}
