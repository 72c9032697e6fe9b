/*
 * Joins three master records into one object: the drip, the item that stands for it and that
 * item's type. Create looks them up in that order, each by an id from the one before, and calls
 * the private constructor only when all were found. The constructor hands texts, picture and
 * products to DripWork and keeps the values of the item itself.
 */
using App.Data;

namespace App.Work;

/// <summary>A drip that takes pieces of an item and gold.</summary>
public sealed class ItemDripWork : DripWork
{
    public readonly int itemId;
    public readonly string typeText;
    public readonly IconType iconType;
    public readonly ItemKind1 itemKind1;
    public readonly ItemKind2 itemKind2;
    public readonly int useGold;
    public readonly int orbSlot;

    /// <summary>
    /// Relies on Create having found the records, so it checks none for null. A product whose item
    /// is lacking leaves null in its slot, and the others don't move up: itemId3 stays at index 2.
    /// </summary>
    private ItemDripWork(ItemDrip drip, ItemData item, ItemType type, int count, bool isNew)
        : base(
            drip.id,
            count,
            isNew,
            WorkText.Get(item.nameTextId),
            WorkText.GetOfItem(item.descriptionTextId, item.id),
            WorkText.Picture("ItemIcon", item.spriteIndex),
            drip.requiredEnergy1,
            [
                AvailableItem.Create(drip.itemId1, drip.itemValue1, drip.weight1, drip.displayCondition1),
                AvailableItem.Create(drip.itemId2, drip.itemValue2, drip.weight2, drip.displayCondition2),
                AvailableItem.Create(drip.itemId3, drip.itemValue3, drip.weight3, drip.displayCondition3),
                AvailableItem.Create(drip.itemId4, drip.itemValue4, drip.weight4, drip.displayCondition4),
                AvailableItem.Create(drip.itemId5, drip.itemValue5, drip.weight5, drip.displayCondition5),
            ])
    {
        itemId = item.id;
        typeText = WorkText.Get(type.kindTextId1);
        iconType = (IconType)item.iconType;
        itemKind1 = (ItemKind1)type.kind1;
        itemKind2 = (ItemKind2)type.kind2;
        useGold = drip.useGold;
        orbSlot = item.orbSlot;
    }

    /// <summary>Nothing when the master data lack the drip or the item that stands for it.</summary>
    public static ItemDripWork? Create(int dripId, int count, bool isNew) =>
        Database.instance is { } database
        && database.GetItemDrip(dripId) is { } drip
        && database.GetItemData(drip.nameId) is { } item
        && database.GetItemType(item.type) is { } type
            ? new ItemDripWork(drip, item, type, count, isNew)
            : null;
}
