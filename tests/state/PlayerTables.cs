/*
 * Supplies the master data on which PlayerTests works out a player's strength. Load hands
 * HandMadeTables the levels, ranks, items and equipment efficacies, together with whatever further
 * tables the caller adds. An item reaches its bonus in steps: its EfficacyGroupId names a group,
 * the group an equip efficacy, and that one a define saying which value it raises. The expected
 * totals in PlayerTests follow from these numbers, so changing one here means working those out
 * again.
 */
using App.Work;
using Engine;
using Google.Protobuf;
using MasterData;

namespace Tests;

/// <summary>Levels, ranks and a few items whose numbers are easy to follow by hand.</summary>
internal static class PlayerTables
{
    public const int Sword = 7;
    /// <summary>
    /// Adds 10 attack and a tenth on top. Its resistance of 25 against race 3 is separate from that
    /// efficacy.
    /// </summary>
    public const int AttackOrb = 12;
    /// <summary>
    /// Its efficacy is worth 1000 attack, so a total that counted it by mistake would stand out.
    /// PlayerTests puts it in the second weapon slot, beyond the sword's OrbSlot of 1.
    /// </summary>
    public const int HugeOrb = 15;
    public const int Shield = 20;
    /// <summary>
    /// Points to the same 1000 attack as HugeOrb, and the attack expected in PlayerTests does not
    /// include it.
    /// </summary>
    public const int Armor = 21;
    /// <summary>
    /// Gives no flat bonus, only a fifth more hit points.
    /// </summary>
    public const int Ring = 22;
    public const int Potion = 30;
    public const int Bomb = 31;

    private const int Fire = 10000106;

    /// <summary>
    /// Further tables are spread in after the fixed ones. Level 2 begins at 100 experience and
    /// level 3 at 300, while rank 2 begins at 5,000,000,000, which no int can hold.
    /// </summary>
    public static void Load(EngineHost host, params IMessage[] others) => HandMadeTables.Load(
        host,
        [
            new PlayerLevel { PlayerLevelRecord = { Level(1, 0, 100, 20, 50, 30), Level(2, 100, 120, 25, 55, 33), Level(3, 300, 140, 30, 60, 36) } },
            new PlayerRank
            {
                PlayerRankRecord =
                {
                    new playerRankRecord { Id = 1, Rank = 1, PlayerCircle = 50, TapRange = 20, Visit = true },
                    new playerRankRecord { Id = 2, Rank = 2, RankExp = 5_000_000_000, PlayerCircle = 55.5f, TapRange = 150, Visit = true, Remote = true, Reset = true },
                },
            },
            new ItemType { ItemTypeRecord = { Type(10), Type(30), Type(40), Type(50), Type(60), Type(80) } },
            new ItemData
            {
                ItemDataRecord =
                {
                    new itemDataRecord
                    {
                        // AttributeValue2 has no AttributeId2 beside it, so its 99 must not show
                        // up in any total.
                        Id = Sword, Type = 30, UnattrAtkValue = 30, AttributeId1 = Fire, AttributeValue1 = 10, AttributeValue2 = 99, OrbSlot = 1, RaceResistId = 3, RaceResistValue = 30, EfficacyGroupId = 1,
                    },
                    new itemDataRecord { Id = AttackOrb, Type = 80, RaceResistId = 3, RaceResistValue = 25, EfficacyGroupId = 2 },
                    new itemDataRecord { Id = HugeOrb, Type = 80, EfficacyGroupId = 3 },
                    new itemDataRecord { Id = Shield, Type = 40, ProtectorDefValue = 5, AttrFire = 4 },
                    new itemDataRecord { Id = Armor, Type = 50, ProtectorDefValue = 6, AttrFire = 3, EfficacyGroupId = 3 },
                    new itemDataRecord { Id = Ring, Type = 60, ProtectorDefValue = 2, AttrFire = 1, EfficacyGroupId = 4 },
                    new itemDataRecord { Id = Potion, Type = 10, LimitCount = 99, PocketLimitCount = 10 },
                    new itemDataRecord { Id = Bomb, Type = 10, LimitCount = 99, PocketLimitCount = 10 },
                },
            },
            new MasterData.EfficacyGroup { EfficacyGroupRecord = { Group(1), Group(2), Group(3), Group(4) } },
            new EquipEfficacyData
            {
                EquipEfficacyDataRecord =
                {
                    new equipEfficacyDataRecord { Id = 1, EfficacyDefineId = 1, EfficacyValue = 6, EfficacyCoefficient = 0.5f },
                    new equipEfficacyDataRecord { Id = 2, EfficacyDefineId = 2, EfficacyValue = 10, EfficacyCoefficient = 0.1f },
                    new equipEfficacyDataRecord { Id = 3, EfficacyDefineId = 2, EfficacyValue = 1000 },
                    new equipEfficacyDataRecord { Id = 4, EfficacyDefineId = 3, EfficacyCoefficient = 0.2f },
                },
            },
            new EfficacyDefine
            {
                EfficacyDefineRecord =
                {
                    new efficacyDefineRecord { Id = 1, EfficacyKind = EfficacyKind.AttributeAttackBuffer, Bit = (int)AttributeFlag.Fire },
                    new efficacyDefineRecord { Id = 2, EfficacyKind = EfficacyKind.ParameterBuffer, Bit = (int)ParameterFlag.Attack },
                    new efficacyDefineRecord { Id = 3, EfficacyKind = EfficacyKind.ParameterBuffer, Bit = (int)ParameterFlag.MaxHp },
                },
            },
            .. others,
        ]);

    private static playerLevelRecord Level(int level, int exp, int hp, int mp, int attack, int defence) =>
        new() { Id = level, Lv = level, LvExp = exp, MaxHp = hp, MaxMp = mp, Attack = attack, Defence = defence };

    /// <summary>
    /// Id and Kind2 are the same number, so the Type of an item above can be read directly as its
    /// kind.
    /// </summary>
    private static itemTypeRecord Type(int kind) => new() { Id = kind, Kind2 = kind };

    /// <summary>
    /// Links group n to equip efficacy n; the groups hold just this one entry.
    /// </summary>
    private static efficacyGroupRecord Group(int id) => new() { Id = id, EfficacyClass1 = App.Work.EfficacyGroup.Equip, EfficacyDataId1 = id };
}
