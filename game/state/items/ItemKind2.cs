namespace App.Work;

/// <summary>What an item does; decides the class of its work.</summary>
public enum ItemKind2
{
    None = 0,
    Tool = 10,
    Magicbook = 20,
    Weapon = 30,
    Shield = 40,
    Protector = 50,
    Accessory = 60,
    Orb = 80,
}
