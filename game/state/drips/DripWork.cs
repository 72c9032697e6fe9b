using App.Data;

namespace App.Work;

/// <summary>What the item drips and the monster drips have in common: energy gathered, and up to five products to draw from.</summary>
public abstract class DripWork
{
    public readonly int dripId;
    public readonly string name;
    public readonly string description;
    public readonly string textureName;
    public readonly int requiredEnergy1;

    /// <summary>Slots without a product are empty.</summary>
    public readonly AvailableItem?[] availableItem;

    private int m_Count;

    private protected DripWork(
        int dripId,
        int count,
        bool isNew,
        string name,
        string description,
        string textureName,
        int requiredEnergy1,
        AvailableItem?[] availableItem)
    {
        this.dripId = dripId;
        m_Count = count;
        this.isNew = isNew;
        this.name = name;
        this.description = description;
        this.textureName = textureName;
        this.requiredEnergy1 = requiredEnergy1;
        this.availableItem = availableItem;
    }

    /// <summary>The energy gathered.</summary>
    public int count => m_Count;

    /// <summary>The player has not seen it yet.</summary>
    public bool isNew { get; set; }

    public void SetCount(int value) => m_Count = value;

    /// <summary>A product, and how likely it is among the others.</summary>
    public sealed class AvailableItem
    {
        public readonly int itemId;
        public readonly string name;
        public readonly string description;
        public readonly string textureName;
        public readonly int limitCount;
        public readonly int salePrice;
        public readonly IconType iconType;
        public readonly ItemKind1 kind1;
        public readonly ItemKind2 kind2;
        public readonly int itemValue;
        public readonly int weight;
        public readonly bool displayCondition;

        private AvailableItem(ItemData data, int itemValue, int weight, bool displayCondition)
        {
            ItemType? type = Database.instance?.GetItemType(data.type);
            itemId = data.id;
            name = WorkText.Get(data.nameTextId);
            description = WorkText.GetOfItem(data.descriptionTextId, data.id);
            textureName = WorkText.Picture("ItemIcon", data.spriteIndex);
            limitCount = data.limitCount;
            salePrice = data.salePrice;
            iconType = (IconType)data.iconType;
            kind1 = (ItemKind1)(type?.kind1 ?? 0);
            kind2 = (ItemKind2)(type?.kind2 ?? 0);
            this.itemValue = itemValue;
            this.weight = weight;
            this.displayCondition = displayCondition;
        }

        /// <summary>Nothing for an item that the master data lack.</summary>
        internal static AvailableItem? Create(int itemId, int itemValue, int weight, bool displayCondition) =>
            Database.instance?.GetItemData(itemId) is { } data ? new AvailableItem(data, itemValue, weight, displayCondition) : null;
    }
}
