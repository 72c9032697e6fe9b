using App.Data;

namespace App.Work;

/// <summary>A tool, used on the map or from a pocket in battle.</summary>
public sealed class ItemToolWork : ItemWork
{
    public readonly string actionId;
    public readonly AttributePair[] attributeArray;
    public readonly int targetId;
    public readonly int accuracy;

    internal ItemToolWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
        actionId = data.actionId;
        attributeArray = AttributesOf(data);
        targetId = data.targetId;
        accuracy = data.attackAccuracy;
    }
}
