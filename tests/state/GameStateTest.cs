/*
 * Sets up a running game state for the tests that derive from it. The constructor clears the
 * shared user data, loads the tables and creates clock, texts and state; InitializeWork comes
 * last, when all of these are in place. The rows are few and refer to each other by id. Some point
 * to ids without a row, so derived tests also meet gaps in the master data.
 */
using App.General;
using App.UI;
using App.Work;
using Engine;
using Google.Protobuf;
using MasterData;

namespace Tests;

/// <summary>Base of tests with a running game state over small tables of its own.</summary>
public abstract class GameStateTest : EngineTest
{
    /// <summary>
    /// Id of the single ItemData row below, which has BattleEnable set.
    /// </summary>
    protected const int BattleItem = 50;

    /// <summary>
    /// In seconds. The clock takes milliseconds, so it is set to 1000000.
    /// </summary>
    private const int Start = 1000;

    protected GameStateTest()
    {
        UserData.instance.Clear();
        PlayerTables.Load(Host, Tables);
        Clock = new GameObject("Clock").AddComponent<TimeManager>();
        new GameObject("Texts").AddComponent<LocalizeManager>();
        Clock.SetUnixTimeMillisecond(Start * 1000L);
        State = new GameObject("State").AddComponent<GameWork>();
        State.InitializeWork();
    }

    protected TimeManager Clock { get; }

    protected GameWork State { get; }

    /// <summary>
    /// Builds new messages on each access, so a test can't change the rows that another one loads.
    /// </summary>
    private static IMessage[] Tables =>
    [
        new FieldEfficacyData
        {
            // Rows 3 and 4 share define 103 and name text 3 but differ in strength, 5 and 0.1
            // against 10 and 0.2. Row 2 has no name text, and row 6 points to define 404, which
            // doesn't exist.
            FieldEfficacyDataRecord =
            {
                new fieldEfficacyDataRecord { Id = 1, EfficacyDefineId = 101, NameTextId = 1, DescriptionTextId = 2, EfficacyCoefficient = 0.5f },
                new fieldEfficacyDataRecord { Id = 2, EfficacyDefineId = 102 },
                new fieldEfficacyDataRecord { Id = 3, EfficacyDefineId = 103, NameTextId = 3, EfficacyValue = 5, EfficacyCoefficient = 0.1f },
                new fieldEfficacyDataRecord { Id = 4, EfficacyDefineId = 103, NameTextId = 3, EfficacyValue = 10, EfficacyCoefficient = 0.2f },
                new fieldEfficacyDataRecord { Id = 5, EfficacyDefineId = 104, NameTextId = 4 },
                new fieldEfficacyDataRecord { Id = 6, EfficacyDefineId = 404 },
            },
        },
        new EfficacyDefine
        {
            EfficacyDefineRecord =
            {
                Define(101, EfficacyKind.ParameterOverride, (int)ParameterFlag.MaxHp, 204),
                Define(102, EfficacyKind.ParameterOverride, (int)ParameterFlag.Attack, 201),
                Define(103, EfficacyKind.CircleRangeUp, 0, 209),
                Define(104, EfficacyKind.ExpUp, 0, 207),
                Define(105, EfficacyKind.Abnormal, (int)AbnormalFlag.Dot, 0),
            },
        },
        new ItemData { ItemDataRecord = { new itemDataRecord { Id = BattleItem, BattleEnable = true } } },
        new Abnormal { AbnormalRecord = { new abnormalRecord { Id = 1, NameTextId = 5, SpriteIndex = 101 } } },
        new AbnormalData { AbnormalDataRecord = { new abnormalDataRecord { Id = 7, AbnormalId = 1, AbnormalEfficacyId = 105, AbnormalValue = 30 } } },
        new Skin
        {
            SkinRecord =
            {
                new skinRecord { Id = 1, ColorGroupId = 1 },
                new skinRecord { Id = 2, ColorGroupId = 2, BgmFieldId = 404, CreatorId = 404 },
                new skinRecord { Id = 3, ColorGroupId = 1 },
            },
        },
        new TreasureBox { TreasureBoxRecord = { new treasureBoxRecord { Id = 1, TreasureBoxType = 1 } } },
        new TreasureBoxType { TreasureBoxTypeRecord = { new treasureBoxTypeRecord { Id = 1, PrefabId = 60 } } },
        new MonsterData { MonsterDataRecord = { new monsterDataRecord { Id = 1, MaxHp = 300 } } },
        new DenormalizedText { DenormalizedTextRecord = { Text(1, "体力アップ"), Text(2, "体力がふえる"), Text(3, "円が広がる"), Text(4, "経験アップ"), Text(5, "毒") } },
    ];

    /// <summary>
    /// The down icon is the up icon plus 100, so 204 goes with 304 and a test can tell which one
    /// was taken.
    /// </summary>
    private static efficacyDefineRecord Define(int id, int kind, int bit, int icon) =>
        new() { Id = id, EfficacyKind = kind, Bit = bit, EfficacyUpSpriteIndex = icon, EfficacyDownSpriteIndex = icon + 100 };

    private static denormalizedTextRecord Text(int id, string text) => new() { Id = id, TextJa = text };
}
