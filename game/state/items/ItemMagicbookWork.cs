/*
 * Adds no data to ItemWork; ItemFactory creates it for ItemKind2.Magicbook, so the class itself
 * marks the kind.
 */
using App.Data;

namespace App.Work;

/// <summary>A book that teaches magic.</summary>
public sealed class ItemMagicbookWork : ItemWork
{
    internal ItemMagicbookWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
    }
}
