/*
 * Holds shared sizes and fixed display orders; the enum lengths are counted at run time, while the
 * slot counts are written by hand.
 */
using System;

namespace App.Work;

/// <summary>Slot counts, lengths and display orders that many parts of the game share.</summary>
public static class Constants
{
    public const int PlayerWeaponOrbSlotCount = 3;
    public const int PlayerShieldOrbSlotCount = 3;
    public const int PlayerAccessorySlotCount = 3;
    public const int PlayerPocketSlotCount = 5;

    public const int ItemAttributeSlot0 = 0;
    public const int ItemAttributeSlot1 = 1;
    public const int ItemAttributeSlot2 = 2;
    /// <summary>
    /// One more than the highest slot index, so the three indices above and this count have to
    /// change together.
    /// </summary>
    public const int ItemAttributeSlotCount = 3;

    public const int EfficacySlotCount = 4;

    public static readonly int AbnormalTypeLength = Enum.GetValues<AbnormalType>().Length;
    /// <summary>
    /// Gives 12. It fits as the length of an array indexed by the type only because the enum runs
    /// from 0 without gaps or aliases.
    /// </summary>
    public static readonly int AttributeTypeLength = Enum.GetValues<AttributeType>().Length;
    public static readonly int ParameterTypeLength = Enum.GetValues<ParameterType>().Length;

    /// <summary>The order of the battle's magic selector.</summary>
    public static readonly MagicFlag[] MagicFlagOrderArray =
    [
        MagicFlag.Fire,
        MagicFlag.Cold,
        MagicFlag.Thunder,
        MagicFlag.Soil,
        MagicFlag.Wind,
        MagicFlag.Explosion,
        MagicFlag.Dark,
        MagicFlag.Light,
    ];

    /// <summary>The order of attribute icons, which leave <see cref="AttributeType.Unattribute"/> out.</summary>
    public static readonly AttributeType[] AttributeTypeWeakPointOrderArray =
    [
        AttributeType.Slash,
        AttributeType.Pierce,
        AttributeType.Beat,
        AttributeType.Fire,
        AttributeType.Cold,
        AttributeType.Thunder,
        AttributeType.Soil,
        AttributeType.Wind,
        AttributeType.Explosion,
        AttributeType.Dark,
        AttributeType.Light,
    ];
}
