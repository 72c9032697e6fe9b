namespace App.Work;

/// <summary>What the player sees an item as.</summary>
public enum ItemKind1
{
    None = 0,
    Tool = 10,
    BattleTool = 11,
    Material = 13,
    Magicbook = 20,
    Weapon = 30,
    Shield = 40,
    Armor = 51,
    Accessory = 54,
    Orb = 80,
}
