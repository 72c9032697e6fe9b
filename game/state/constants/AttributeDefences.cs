/*
 * Flattens the twelve defence columns of an item or monster record into a new array, so that
 * (int)AttributeType is the index.
 */
using App.Data;

namespace App.Work;

/// <summary>The defences that a master record gives, in the order of <see cref="AttributeType"/>.</summary>
internal static class AttributeDefences
{
    /// <summary>
    /// The position is the only link to the attribute: attrFire stands sixth, at index 5, which is
    /// AttributeType.Fire. Swapping two lines would silently swap two defences.
    /// </summary>
    public static int[] Of(ItemData data) =>
    [
        data.attrUnattr,
        data.attrBeat,
        data.attrSlash,
        data.attrExplosion,
        data.attrPierce,
        data.attrFire,
        data.attrCold,
        data.attrThunder,
        data.attrDark,
        data.attrLight,
        data.attrSoil,
        data.attrWind,
    ];

    public static int[] Of(MonsterData data) =>
    [
        data.attrUnattr,
        data.attrBeat,
        data.attrSlash,
        data.attrExplosion,
        data.attrPierce,
        data.attrFire,
        data.attrCold,
        data.attrThunder,
        data.attrDark,
        data.attrLight,
        data.attrSoil,
        data.attrWind,
    ];
}
