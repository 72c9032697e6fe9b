/*
 * Takes a shield's numbers from the item's record once, when ItemFactory builds it for
 * ItemKind2.Shield.
 */
using App.Data;

namespace App.Work;

/// <summary>A shield.</summary>
public sealed class ItemShieldWork : ItemWork
{
    public readonly ShieldPair shield;
    public readonly int defenceValue;
    /// <summary>
    /// The readonly keyword fixes the reference only; the elements can still be written.
    /// </summary>
    public readonly int[] attributeDefenceArray;
    public readonly int raceResistId;
    public readonly float raceResistValue;

    internal ItemShieldWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
        shield = new ShieldPair(data.shieldDamageReduceRate, data.shieldDuration);
        defenceValue = data.protectorDefValue;
        attributeDefenceArray = AttributeDefences.Of(data);
        raceResistId = data.raceResistId;
        raceResistValue = data.raceResistValue;
    }
}
