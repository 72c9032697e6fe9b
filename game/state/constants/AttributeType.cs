/*
 * Numbers the attributes from 0 to 11 and gives each a matching bit. The numbers also serve as
 * array positions in AttributeDefences and as id offsets in Convert, so reordering members shifts
 * all of these.
 */
using System;

namespace App.Work;

/// <summary>The attributes of attacks and defences.</summary>
public enum AttributeType
{
    Unattribute,
    Beat,
    Slash,
    Explosion,
    Pierce,
    Fire,
    Cold,
    Thunder,
    Dark,
    Light,
    Soil,
    Wind,
}

/// <summary>A set of <see cref="AttributeType"/>s: 1 shifted left by the type.</summary>
[Flags]
public enum AttributeFlag
{
    Unattribute = 1 << AttributeType.Unattribute,
    Beat = 1 << AttributeType.Beat,
    Slash = 1 << AttributeType.Slash,
    Explosion = 1 << AttributeType.Explosion,
    Pierce = 1 << AttributeType.Pierce,
    Fire = 1 << AttributeType.Fire,
    Cold = 1 << AttributeType.Cold,
    Thunder = 1 << AttributeType.Thunder,
    Dark = 1 << AttributeType.Dark,
    Light = 1 << AttributeType.Light,
    Soil = 1 << AttributeType.Soil,
    Wind = 1 << AttributeType.Wind,
    /// <summary>
    /// Wind is 11, so this is (1 &lt;&lt; 12) - 1 = 4095, all twelve bits. It holds only while Wind
    /// is the last member.
    /// </summary>
    All = (1 << (AttributeType.Wind + 1)) - 1,
}
