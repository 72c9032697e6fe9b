/*
 * Builds the ItemWork subclass that fits an item id, with its counts in bag, equipment and pocket.
 * The overloads and the typed methods all end in the CreateItemWork with five parameters, which
 * looks up the item and its type and picks the class by kind2. The typed methods cast with as, so
 * an item of another kind gives null and not an exception.
 */
using App.Data;

namespace App.Work;

/// <summary>Makes the work of an item's kind; nothing for an item that the master data lack or that is of another kind than asked for.</summary>
public static class ItemFactory
{
    public static ItemWork? CreateItemWork(int itemId) => CreateItemWork(itemId, 0, false);

    public static ItemWork? CreateItemWork(int itemId, int count, bool isNew) => CreateItemWork(itemId, count, 0, 0, isNew);

    public static ItemWork? CreateItemWork(int itemId, int bagCount, int equipmentCount, int pocketCount, bool isNew)
    {
        // The order matters: the type is looked up by a number in the item's record. A missing
        // database also ends in null.
        if (Database.instance is not { } database
            || database.GetItemData(itemId) is not { } data
            || database.GetItemType(data.type) is not { } type)
        {
            return null;
        }

        ItemCounts counts = new(bagCount, equipmentCount, pocketCount);
        // The cast accepts any number, so None and unknown kinds reach the last arm and give null.
        // Protectors and accessories share one class.
        return (ItemKind2)type.kind2 switch
        {
            ItemKind2.Tool => new ItemToolWork(data, type, counts, isNew),
            ItemKind2.Magicbook => new ItemMagicbookWork(data, type, counts, isNew),
            ItemKind2.Weapon => new ItemWeaponWork(data, type, counts, isNew),
            ItemKind2.Shield => new ItemShieldWork(data, type, counts, isNew),
            ItemKind2.Protector or ItemKind2.Accessory => new ItemProtectorWork(data, type, counts, isNew),
            ItemKind2.Orb => new ItemOrbWork(data, type, counts, isNew),
            _ => null,
        };
    }

    /// <summary>
    /// Tools pass 0 as the equipment count, while the typed methods below pass 0 as the pocket
    /// count.
    /// </summary>
    public static ItemToolWork? CreateItemToolWork(int itemId, int bagCount, int pocketCount, bool isNew) =>
        CreateItemWork(itemId, bagCount, 0, pocketCount, isNew) as ItemToolWork;

    public static ItemWeaponWork? CreateItemWeaponWork(int itemId, int bagCount, int equipmentCount, bool isNew) =>
        CreateItemWork(itemId, bagCount, equipmentCount, 0, isNew) as ItemWeaponWork;

    public static ItemShieldWork? CreateItemShieldWork(int itemId, int bagCount, int equipmentCount, bool isNew) =>
        CreateItemWork(itemId, bagCount, equipmentCount, 0, isNew) as ItemShieldWork;

    public static ItemProtectorWork? CreateItemProtectorWork(int itemId, int bagCount, int equipmentCount, bool isNew) =>
        CreateItemWork(itemId, bagCount, equipmentCount, 0, isNew) as ItemProtectorWork;

    public static ItemOrbWork? CreateItemOrbWork(int itemId, int bagCount, int equipmentCount, bool isNew) =>
        CreateItemWork(itemId, bagCount, equipmentCount, 0, isNew) as ItemOrbWork;
}
