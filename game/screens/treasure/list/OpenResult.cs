using System.Collections.Generic;
using System.Linq;
using App.Data;

namespace App.Sequence.TreasureBox;

/// <summary>What one opened chest held.</summary>
/// <param name="treasureBoxTypeId">Its type; what the tables lack has no look.</param>
/// <param name="freeWalkStone">Walk stones in it.</param>
/// <param name="treasureBoxKey">Keys in it.</param>
/// <param name="items">Those that the tables lack are left out.</param>
public sealed class OpenResult(int treasureBoxTypeId, int freeWalkStone, int treasureBoxKey, IEnumerable<OpenResult.Item> items)
{
    private readonly TreasureBoxType? m_Type = Database.instance?.GetTreasureBoxType(treasureBoxTypeId);

    public OpenResult(int treasureBoxTypeId, IEnumerable<Item> items)
        : this(treasureBoxTypeId, 0, 0, items)
    {
    }

    public int treasureBoxPrefabId => m_Type?.prefabId ?? 0;

    public int treasureBoxAssetId => m_Type?.elementId ?? 0;

    public int freeWalkStone { get; } = freeWalkStone;

    public int treasureBoxKey { get; } = treasureBoxKey;

    public IReadOnlyList<Item> itemList { get; } = [.. items.Where(static item => item.itemData is not null)];

    /// <summary>An item out of a chest, and where it went.</summary>
    /// <param name="itemId">Which one.</param>
    /// <param name="count">How many.</param>
    /// <param name="destroyedCount">How many of them the player couldn't keep.</param>
    /// <param name="isNew">He never had one before.</param>
    /// <param name="sendToPresent">The bag was full.</param>
    public sealed class Item(int itemId, int count, int destroyedCount, bool isNew, bool sendToPresent)
    {
        /// <summary>There for every item of a result.</summary>
        public ItemData itemData { get; } = Database.instance?.GetItemData(itemId)!;

        public int count { get; } = count;

        public int destroyedCount { get; } = destroyedCount;

        public bool isNew { get; } = isNew;

        public bool sendToPresent { get; } = sendToPresent;

        public bool isBattleEnable => itemData.battleEnable;
    }
}
