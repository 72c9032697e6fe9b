using System;

namespace App.Work;

/// <summary>The kinds of magic that a player learns.</summary>
public enum MagicType
{
    Fire,
    Cold,
    Thunder,
    Dark,
    Soil,
    Wind,
    Explosion,
    Light,
}

/// <summary>A set of <see cref="MagicType"/>s: 1 shifted left by the type.</summary>
[Flags]
public enum MagicFlag
{
    Fire = 1 << MagicType.Fire,
    Cold = 1 << MagicType.Cold,
    Thunder = 1 << MagicType.Thunder,
    Dark = 1 << MagicType.Dark,
    Soil = 1 << MagicType.Soil,
    Wind = 1 << MagicType.Wind,
    Explosion = 1 << MagicType.Explosion,
    Light = 1 << MagicType.Light,
}
