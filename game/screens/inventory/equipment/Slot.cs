using System.Collections.Generic;
using System.Linq;
using App.Work;

namespace App.Sequence.EquipmentCustomization;

/// <summary>A place where the player wears something. Each group has a main one and three others beside it.</summary>
public readonly record struct Slot(EquipmentGroup group, EquipmentKind kind, int index)
{
    public const int OtherCount = 3;

    /// <summary>The main one first in each group.</summary>
    public static IEnumerable<Slot> All { get; } = [.. GetAll(EquipmentGroup.Weapon), .. GetAll(EquipmentGroup.Shield), .. GetAll(EquipmentGroup.Protector)];

    public bool isMain => kind is not (EquipmentKind.Orb or EquipmentKind.Accessory);

    /// <summary>What can be worn here.</summary>
    public ItemKind2 itemKind => kind switch
    {
        EquipmentKind.Weapon => ItemKind2.Weapon,
        EquipmentKind.Shield => ItemKind2.Shield,
        EquipmentKind.Protector => ItemKind2.Protector,
        EquipmentKind.Accessory => ItemKind2.Accessory,
        _ => ItemKind2.Orb,
    };

    public static Slot GetMain(EquipmentGroup group) => new(
        group, group switch { EquipmentGroup.Weapon => EquipmentKind.Weapon, EquipmentGroup.Shield => EquipmentKind.Shield, _ => EquipmentKind.Protector }, 0);

    /// <summary>One of those beside the main slot.</summary>
    public static Slot GetOther(EquipmentGroup group, int index) =>
        new(group, group == EquipmentGroup.Protector ? EquipmentKind.Accessory : EquipmentKind.Orb, index);

    public static IEnumerable<Slot> GetAll(EquipmentGroup group) => [GetMain(group), .. Enumerable.Range(0, OtherCount).Select(index => GetOther(group, index))];
}
