/*
 * Takes its numbers from the item's record once, when ItemFactory builds it for a protector or an
 * accessory.
 */
using App.Data;

namespace App.Work;

/// <summary>Armour or an accessory.</summary>
public sealed class ItemProtectorWork : ItemWork
{
    public readonly int defenceValue;
    /// <summary>
    /// Indexed by attribute type: ItemStrength reads element n together with the flag 1 &lt;&lt; n.
    /// </summary>
    public readonly int[] attributeDefenceArray;
    public readonly int raceResistId;
    public readonly float raceResistValue;

    internal ItemProtectorWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
        defenceValue = data.protectorDefValue;
        attributeDefenceArray = AttributeDefences.Of(data);
        raceResistId = data.raceResistId;
        raceResistValue = data.raceResistValue;
    }
}
