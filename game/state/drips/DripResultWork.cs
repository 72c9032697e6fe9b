/*
 * Bundles the outcome of one drip into read-only fields, turning the raw item and monster ids into
 * objects once, in the constructor, through ItemFactory and the master data.
 */
using App.Data;

namespace App.Work;

/// <summary>What one drip has brought; an item that the master data lack has no work.</summary>
public sealed class DripResultWork
{
    public readonly bool sentPresent;
    public readonly bool isMonsterNew;
    public readonly int destroyedCount;
    public readonly ItemWork? itemWork;
    public readonly MonsterData? monsterData;

    /// <summary>
    /// Passes monster id 0 and false on, so the monster lookup runs for this form too.
    /// </summary>
    public DripResultWork(int itemId, int count, int destroyedCount, bool sentPresent, bool isNew)
        : this(itemId, count, destroyedCount, sentPresent, isNew, 0, false)
    {
    }

    public DripResultWork(int itemId, int count, int destroyedCount, bool sentPresent, bool isNew, int monsterId, bool isMonsterNew)
    {
        this.sentPresent = sentPresent;
        this.isMonsterNew = isMonsterNew;
        this.destroyedCount = destroyedCount;
        itemWork = ItemFactory.CreateItemWork(itemId, count, 0, 0, isNew);
        monsterData = Database.instance?.GetMonsterData(monsterId);
    }
}
