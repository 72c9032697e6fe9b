using App.Data;

namespace App.Work;

/// <summary>A drip that takes the energy of a monster, which may become a friend.</summary>
public sealed class MonsterDripWork : DripWork
{
    public readonly float friendRate;

    private MonsterDripWork(MonsterDrip drip, MonsterData monster, int count, bool isNew)
        : base(
            drip.id,
            count,
            isNew,
            WorkText.Get(monster.nameTextId),
            WorkText.Get(monster.descriptionTextId),
            WorkText.Picture("MonIcon", drip.spriteIndex),
            drip.requiredEnergy1,
            [
                AvailableItem.Create(drip.itemId1, drip.itemValue1, drip.weight1, drip.displayCondition1),
                AvailableItem.Create(drip.itemId2, drip.itemValue2, drip.weight2, drip.displayCondition2),
                AvailableItem.Create(drip.itemId3, drip.itemValue3, drip.weight3, drip.displayCondition3),
                AvailableItem.Create(drip.itemId4, drip.itemValue4, drip.weight4, drip.displayCondition4),
                AvailableItem.Create(drip.itemId5, drip.itemValue5, drip.weight5, drip.displayCondition5),
            ])
    {
        friendRate = drip.friendMonsterRate;
    }

    /// <summary>Nothing when the master data lack the drip or its monster.</summary>
    public static MonsterDripWork? Create(int dripId, int count, bool isNew) =>
        Database.instance is { } database
        && database.GetMonsterDrip(dripId) is { } drip
        && database.GetMonsterData(drip.nameTextId) is { } monster // The column names a monster, not a text.
            ? new MonsterDripWork(drip, monster, count, isNew)
            : null;
}
