using App.Data;

namespace App.Work;

/// <summary>An orb, set into a weapon or a shield.</summary>
public sealed class ItemOrbWork : ItemWork
{
    public readonly int raceResistId;
    public readonly float raceResistValue;

    internal ItemOrbWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
        raceResistId = data.raceResistId;
        raceResistValue = data.raceResistValue;
    }
}
