namespace App.Sequence.EquipmentCustomization;

/// <summary>What is chosen, and told to the server, together.</summary>
public enum EquipmentGroup
{
    None = 0,
    Weapon = 1,
    Shield = 2,
    Protector = 3,
}
