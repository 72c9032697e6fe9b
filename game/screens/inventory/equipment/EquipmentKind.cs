namespace App.Sequence.EquipmentCustomization;

/// <summary>What fits into a slot.</summary>
public enum EquipmentKind
{
    Accessory = 0,
    Orb = 1,
    Protector = 2,
    Shield = 3,
    Weapon = 4,
}
