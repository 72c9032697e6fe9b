/*
 * Tracks the pieces of one item in three separate counts, for bag, equipment and pocket, beside a
 * fixed copy of its master data. The constructor reads data, type and starting counts once;
 * afterwards only the counts and isNew change. Equip, RemoveEquipment and SetPocket move pieces
 * between the counts and keep the total, while SetBag, SetCount and UseItemInPocket can change it.
 * Because a work is shared, a change made through one holder shows at once for the others.
 */
using System;
using App.Data;

namespace App.Work;

/// <summary>How many pieces of one item the player holds, and what the master data say of it. Slots, pockets and screens share one work.</summary>
public abstract class ItemWork
{
    /// <summary>
    /// A piece is in exactly one of these three counts, so their sum is what the player holds.
    /// </summary>
    private int m_BagCount;
    private int m_EquipmentCount;
    private int m_PocketCount;

    public readonly int itemId;
    public readonly string name = string.Empty;
    public readonly string description = string.Empty;
    public readonly string parameter = string.Empty;
    public readonly string textureName = string.Empty;
    public readonly string detailedTextureName = string.Empty;
    public readonly IconType iconType;
    public readonly ItemKind1 kind1;
    public readonly ItemKind2 kind2;
    public readonly int rarity;
    public readonly int orbSlot;
    public readonly int limitCount;
    public readonly int pocketLimitCount;
    public readonly int menuPurchasePrice;
    public readonly int placePurchasePrice;
    public readonly int salePrice;
    public readonly int efficacyGroupId;
    public readonly bool isBattleEnable;
    public readonly bool isMapEnable;
    public readonly bool isDuplicate;
    public readonly bool isSellable;

    /// <summary>An item that the master data don't know.</summary>
    private protected ItemWork()
    {
    }

    private protected ItemWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
    {
        m_BagCount = counts.bag;
        m_EquipmentCount = counts.equipment;
        m_PocketCount = counts.pocket;
        this.isNew = isNew;
        itemId = data.id;
        name = WorkText.Get(data.nameTextId);
        description = WorkText.GetOfItem(data.descriptionTextId, itemId);
        // The text is looked up first, so parameter stays empty when the id is 0 or the database
        // has no such message.
        if (data.iconTextId != 0 && Database.instance?.GetMessage(data.iconTextId) is not null)
        {
            parameter = WorkText.GetOfItem(data.iconTextId, itemId);
        }

        if (data.spriteIndex != 0)
        {
            textureName = WorkText.Picture("ItemIcon", data.spriteIndex);
        }

        if (data.illustId != 0)
        {
            detailedTextureName = WorkText.Picture("ItemImage", data.illustId);
        }

        iconType = (IconType)data.iconType;
        kind1 = (ItemKind1)type.kind1;
        kind2 = (ItemKind2)type.kind2;
        rarity = data.rarity;
        orbSlot = data.orbSlot;
        limitCount = data.limitCount;
        pocketLimitCount = data.pocketLimitCount;
        menuPurchasePrice = data.menuPurchasePrice;
        placePurchasePrice = data.placePurchasePrice;
        salePrice = data.salePrice;
        efficacyGroupId = data.efficacyGroupId;
        isBattleEnable = data.battleEnable;
        isMapEnable = data.mapEnable;
        isDuplicate = type.duplicate;
        isSellable = data.sellable;
    }

    public int bagCount => m_BagCount;

    public int equipmentCount => m_EquipmentCount;

    public int pocketCount => m_PocketCount;

    public int count => m_BagCount + m_EquipmentCount + m_PocketCount;

    /// <summary>The player may hold no more of it.</summary>
    public bool isFull => (long)m_BagCount + m_EquipmentCount + m_PocketCount >= limitCount;

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew { get; set; }

    /// <summary>
    /// Moves one piece and leaves the total alone. Nothing is checked here: with an empty bag the
    /// bag count would become -1, so the caller makes sure there is a piece.
    /// </summary>
    public void Equip()
    {
        m_BagCount--;
        m_EquipmentCount++;
    }

    public void RemoveEquipment()
    {
        m_BagCount++;
        m_EquipmentCount--;
    }

    /// <summary>Puts what the pocket holds back into the bag.</summary>
    public void EmptyPocket() => SetPocket(0);

    /// <summary>Fills the pocket from the bag as far as both allow.</summary>
    public void FullPocket() => SetPocket(m_PocketCount + Math.Min(pocketLimitCount - m_PocketCount, m_BagCount));

    /// <summary>
    /// Overwrites the bag alone, so unlike SetPocket it changes the total.
    /// </summary>
    public void SetBag(int value) => m_BagCount = value;

    public void SetCount(int bag, int equipment, int pocket)
    {
        m_BagCount = bag;
        m_EquipmentCount = equipment;
        m_PocketCount = pocket;
    }

    /// <summary>The difference moves between bag and pocket.</summary>
    public void SetPocket(int value)
    {
        // The bag takes the difference before the old pocket count is overwritten. With 5 in the
        // bag and 2 in the pocket, SetPocket(4) leaves 3 and 4; SetPocket(0) leaves 7 and 0.
        m_BagCount += m_PocketCount - value;
        m_PocketCount = value;
    }

    /// <summary>
    /// The piece is used up and doesn't return to the bag, so the total falls by one.
    /// </summary>
    public void UseItemInPocket() => m_PocketCount--;

    /// <summary>
    /// Only the id counts, not the counts or the subclass, and GetHashCode agrees with it.
    /// </summary>
    public override bool Equals(object? obj) => obj is ItemWork other && other.itemId == itemId;

    public override int GetHashCode() => itemId;

    /// <summary>
    /// Gives three pairs in the order of the data, also where an id is 0, so an index keeps its
    /// meaning.
    /// </summary>
    private protected static AttributePair[] AttributesOf(ItemData data) =>
    [
        new(data.attributeId1, data.attributeValue1),
        new(data.attributeId2, data.attributeValue2),
        new(data.attributeId3, data.attributeValue3),
    ];
}

/// <summary>Where the pieces of an item are.</summary>
internal readonly record struct ItemCounts(int bag, int equipment, int pocket);
