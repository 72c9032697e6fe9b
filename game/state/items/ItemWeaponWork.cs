/*
 * Holds the combat values of one weapon, copied once from its master data, on top of the counts
 * and texts that ItemWork keeps. The second, private constructor needs no master data and builds
 * the single shared work that bareHands hands out for an empty slot.
 */
using App.Data;

namespace App.Work;

/// <summary>A weapon, or the bare hands in place of one.</summary>
public sealed class ItemWeaponWork : ItemWork
{
    public readonly int attackValue;
    /// <summary>
    /// Adds the three attribute values to the plain attack: 10 with attribute values 3, 2 and 0
    /// gives 15, while attackValue stays 10.
    /// </summary>
    public readonly int attackValueUI;
    public readonly string actionId;
    public readonly AttributePair[] attributeArray;
    public readonly RaceAttackPair raceAttack;
    public readonly int targetId;
    public readonly int accuracy;
    public readonly float powerRate;
    public readonly float criticalRate;
    public readonly int raceResistId;
    public readonly float raceResistValue;

    /// <summary>
    /// Created on the first read of bareHands and then reused, so its itemId stays 0 and its counts
    /// are shared.
    /// </summary>
    private static ItemWeaponWork? s_BareHands;

    internal ItemWeaponWork(ItemData data, ItemType type, ItemCounts counts, bool isNew)
        : base(data, type, counts, isNew)
    {
        attackValue = data.unattrAtkValue;
        attackValueUI = data.unattrAtkValue + data.attributeValue1 + data.attributeValue2 + data.attributeValue3;
        actionId = data.actionId;
        attributeArray = AttributesOf(data);
        raceAttack = new RaceAttackPair(data.raceAtkId, data.raceAtkValue);
        targetId = data.targetId;
        accuracy = data.attackAccuracy;
        powerRate = data.powerRate;
        criticalRate = data.criticalRate;
        raceResistId = data.raceResistId;
        raceResistValue = data.raceResistValue;
    }

    private ItemWeaponWork()
    {
        actionId = "ATK_BEAT";
        attributeArray = [new(10000102, 2), default, default];
        targetId = EfficacyTargetType.Other;
        accuracy = 100;
        powerRate = 2f;
        criticalRate = 50f;
    }

    /// <summary>Stands for an empty weapon slot.</summary>
    public static ItemWeaponWork bareHands => s_BareHands ??= new ItemWeaponWork();
}
