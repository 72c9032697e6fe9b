/*
 * Joins a monster's master data with the player's defeat and friend counts into one dictionary
 * entry. Create looks the monster up first and alone calls the private constructor, so no entry
 * exists without its master data. The constructor copies the values once, while the defeated and
 * friend flags are worked out at each read.
 */
using App.Data;

namespace App.Work;

/// <summary>An entry of the monster dictionary.</summary>
public sealed class MonsterDexWork
{
    public readonly int id;
    public readonly int nameTextId;
    public readonly int descriptionTextId;
    public readonly int collectionNo;
    public readonly int defeatedCount;
    public readonly int friendCount;
    public readonly int prefabId;
    public readonly float scaleDrip;
    public readonly float distanceCvE;
    public readonly float fieldOfView;
    public readonly string textureName;

    /// <summary>In the order of <see cref="AttributeType"/>.</summary>
    public readonly int[] attributeDefenceArray;

    private MonsterDexWork(MonsterData data, int collectionNo, int defeatedCount, int friendCount)
    {
        id = data.id;
        nameTextId = data.nameTextId;
        descriptionTextId = data.descriptionTextId;
        this.collectionNo = collectionNo;
        this.defeatedCount = defeatedCount;
        this.friendCount = friendCount;
        prefabId = data.prefabId;
        scaleDrip = data.scaleDrip;
        distanceCvE = data.distanceCvE;
        fieldOfView = data.fieldOfView;
        // Built from the prefab's id, not the monster's own.
        textureName = WorkText.Picture("MonCollectionIcon", data.prefabId);
        attributeDefenceArray = AttributeDefences.Of(data);
    }

    public bool isDefeated => defeatedCount > 0;

    /// <summary>
    /// The switch is static and read each time, so turning it on or off also changes entries made
    /// before; isDefeated doesn't heed it.
    /// </summary>
    public bool isFriend => friendCount > 0 || isForceFriend;

    /// <summary>For development: the book shows all monsters as friends.</summary>
    public static bool isForceFriend { get; set; }

    /// <summary>Nothing for a monster that the master data lack.</summary>
    public static MonsterDexWork? Create(int monsterId, int collectionNo, int defeatedCount, int friendCount) =>
        Database.instance?.GetMonsterData(monsterId) is { } data ? new MonsterDexWork(data, collectionNo, defeatedCount, friendCount) : null;
}
