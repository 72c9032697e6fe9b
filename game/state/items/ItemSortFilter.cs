using System;
using System.Collections.Generic;
using System.Linq;

namespace App.Work;

/// <summary>Orders lists of items as the player has chosen in a sort window.</summary>
public static class ItemSortFilter
{
    /// <summary>Those of an element or an abnormal state are in the order of its type.</summary>
    public enum Sort
    {
        None = 0,
        ItemId = 1,

        /// <summary>What came last is first. Servers list items so.</summary>
        Get = 2,
        AttackSlot = 3,
        SlotAttack = 4,
        DefenceSlot = 5,
        SlotDefence = 6,
        Defence = 7,
        MaxHpUp = 8,
        MaxMpUp = 9,
        AttackUp = 10,
        DefenceUp = 11,
        MagicUp = 12,
        AttributeAttackUnattribute = 13,
        AttributeAttackBeat = 14,
        AttributeAttackSlash = 15,
        AttributeAttackExplosion = 16,
        AttributeAttackPierce = 17,
        AttributeAttackFire = 18,
        AttributeAttackCold = 19,
        AttributeAttackThunder = 20,
        AttributeAttackDark = 21,
        AttributeAttackLight = 22,
        AttributeDefenceUnattribute = 23,
        AttributeDefenceBeat = 24,
        AttributeDefenceSlash = 25,
        AttributeDefenceExplosion = 26,
        AttributeDefencePierce = 27,
        AttributeDefenceFire = 28,
        AttributeDefenceCold = 29,
        AttributeDefenceThunder = 30,
        AttributeDefenceDark = 31,
        AttributeDefenceLight = 32,
        AbnormalDot = 33,
        AbnormalSleep = 34,
        AbnormalSilence = 35,
        AbnormalHallucination = 36,
    }

    /// <summary>The best first, item ids from the lowest. Equal ones stay as they were, and entries without an item come last.</summary>
    /// <param name="entries">As the server has listed them.</param>
    /// <param name="getItem">The item of an entry, or none.</param>
    /// <param name="sort">The choice.</param>
    public static T[] Order<T>(IEnumerable<T> entries, Func<T, ItemWork?> getItem, Sort sort) => sort switch
    {
        Sort.None or Sort.Get => [.. entries],
        Sort.ItemId => [.. entries.OrderBy(entry => getItem(entry)?.itemId ?? int.MaxValue)],
        _ => [.. entries.OrderByDescending(entry => getItem(entry) is { } item ? ItemStrength.Get(item, sort) : (float.MinValue, 0))],
    };

    /// <summary>Puts the items of one kind first.</summary>
    public static T[] Order<T>(IEnumerable<T> entries, Func<T, ItemWork?> getItem, ItemKind2 first) =>
        [.. entries.OrderByDescending(entry => getItem(entry)?.kind2 == first)];
}
