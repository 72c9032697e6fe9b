/*
 * Checks the content of the master tables by reflection instead of table by table. The constructor
 * finds the classes that implement IData and loads each one's rows through Loader; xUnit makes a
 * new instance per test, so each test reads the tables afresh. The tests then walk the public
 * fields, build the name "Class.field" and look it up in the pattern lists above them, which say
 * where a value must be found or between which bounds it must lie. Faults are gathered and
 * reported together, so one run shows the whole damage.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;
using App.Data;
using Xunit;

namespace Tests;

/// <summary>Follows every number that stands in one table and means a row of another, and every number with a range.</summary>
public sealed class TableContentTests : EngineTest
{
    /// <summary>The first pattern that fits "Class.field" tells where its values stand; an empty target is a number that isn't any table's.</summary>
    private static readonly (string Field, string Targets)[] s_References =
    [
        (@"MonsterDrip\.nameTextId", "MonsterData.id"),
        (@"ItemDrip\.nameId", "ItemData.id"),
        (@"\w+\.(\w*[tT]extId\d?|title|detail|popText|nameId|descriptionId)", "Message.id"),

        (@"\w+\.(\w*[iI]temId\d?)", "ItemData.id"),
        (@"ItemData\.type", "ItemType.id"),
        (@"ItemData\.dripId", "ItemDrip.id"),
        (@"\w+\.(efficacyGroupId|powerAtkEfficacyGroupId)", "EfficacyGroup.id"),
        (@"\w+\.(efficacyDefineId|abnormalEfficacyId)", "EfficacyDefine.id"),
        (@"\w+\.abnormalDataId", "AbnormalData.id"),
        (@"\w+\.abnormalId", "Abnormal.id"),
        (@"EfficacyGroup\.efficacyDataId\d", ""), // By its class: see below.

        (@"\w+\.(monsterId\d?|friendMonsterId|popBoss)", "MonsterData.id"),
        (@"MonsterData\.dripId", "MonsterDrip.id"),
        (@"MonsterData\.aiId", "MonsterBattleAi.category0"),
        (@"MonsterData\.treasureBoxId\d", "TreasureBox.id"),
        (@"\w+\.(normalAtkId|commandId\d?)", "Command.id"),

        (@"\w+\.\w+PropsPrefabId", "BlockProps.id"),
        (@"\w+\.placeFunction", "BlockPlaceData.id"),
        (@"\w+\.treasureBoxType", "TreasureBoxType.id"),
        (@"OpItemShopList\.shopGroupId", "OpItemShopGroupList.id"),
        (@"OpWalkStoneShopList\.shopGroupId", "OpWalkStoneShopGroupList.id"),
        (@"DailyQuestData\.acceptCondit\w+", "DailyQuestData.id"),
        (@"ChallengeQuestData\.acceptCondit\w+", "ChallengeQuestData.id"),
        (@"EventQuestData\.acceptCondit\w+", "EventQuestData.id"),

        (@"DefaultMagic\.magicType", "PlayerMagic.type"),
        (@"Skin\.bgm\w+", "SoundBgmSwitch.id"),
        (@"\w+\.creatorId", "CreatorData.id"),
        (@"SoundBgmSwitch\.soundId|MonsterData\.battleBgm", "Sound.id SoundNonResident.soundId"),

        // Pictures, models, actions, groups and things that only a server knows.
        (@"\w+\.(\w*[pP]refabId|illustId|icon\w+Id|elementId|effectId|powerAtkEffectId|\w*[aA]ctionId\d?|normalAtkActId)", ""),
        (@"\w+\.(race\w+Id|sexId|\w+GroupId|poiId|blockAttributeId|rewardId\d+|productId|voucherId|soundId)", ""),
        (@"\w+\.(attributeId\d|\w*[tT]argetId)", ""), // Ranges.
    ];

    /// <summary>
    /// Both bounds are inclusive, and zero gets no exemption: a limitCount of 0 fails against 1 to
    /// 9999. Unlike the references, where the first fitting pattern decides, every pattern that
    /// fits a field is applied here.
    /// </summary>
    private static readonly (string Field, double Min, double Max)[] s_Ranges =
    [
        (@"ItemData\.iconType", 0, 20),
        (@"ItemData\.orbSlot", 0, 3),
        (@"ItemData\.limitCount", 1, 9999),
        (@"ItemData\.(shieldDamageReduceRate)", 0, 1),
        (@"ItemData\.criticalRate", 0, 100),
        (@"\w+\.\w*Accuracy", 0, 100),
        (@"(Criterion|Treasure)Box\.\w+Rate\d?", 0, 100),
        (@"MonsterData\.(dropRate\d|casketDropRate|blockTreasureBoxRate)", 0, 100),
        (@"Abnormal\.spriteIndex", 101, 104),
        (@"MonsterData\.category", 0, 4),
        (@"MonsterData\.(modelSize)", 1, 5),
        (@"MonsterData\.(moveSpeed|scaleDrip|maxHp|battleLv|refTopY|\w*[cC]olliderRadius|fieldOfView|distance\w+)", 0.01, 10_000),
        (@"MonsterData\.\w*[cC]olliderShape|BlockPlaceData\.colliderShape|MonsterData\.\w*[cC]olliderRoot", 1, 2),
        (@"MonsterBattleAi\.condition1", 0, 8),
        (@"MonsterBattleAi\.condition2", 0, 6),
        (@"MonsterBattleAi\.battleIdle", 0, 2),
        (@"BlockFixtures\.texturePattern", 0, 16),
        (@"BlockPlaceData\.costType", 0, 1),
        (@"BlockPoi\.iconIndex", -1, 3),
        (@"BlockPoi\.iconAttitude", 0, 2),
        (@"BlockPoi\.textSize", 1, 127),
        (@"BlockProps\.(amountRate|scale\w+)", 0.01, 10),
        (@"\w+QuestData\.completeConditionType", 1, 20),
        (@"\w+QuestData\.completeConditionValue", 1, double.MaxValue),
        (@"PlayerRank\.iconPrefabId", 0, 14),
        (@"PlayerRank\.(playerCircle|tapRange)", 1, 1000),
        (@"PlayerMagic\.type", 10000501, 10000508),
        (@"SoundBgmSwitch\.bgmFlag", 1, 7),
        (@"Op\w+\.purchasePrice", 0, 10_000),
        (@"ShopPlace\.placeLv", 0, 100),
    ];

    /// <summary>Fields whose values are a few fixed numbers; 0 is none.</summary>
    private static readonly (string Field, int[] Values)[] s_Choices =
    [
        (@"\w+\.attributeId\d", [.. Enumerable.Range(10000101, 12)]),
        (@"\w+\.\w*[tT]argetId", [10000001, 10000002, 10000003]),
        (@"Command\.commandType", [100, 200, 300, 400]),
        (@"ItemType\.kind1", [10, 11, 13, 20, 30, 40, 51, 54, 80]),
        (@"ItemType\.kind2", [10, 20, 30, 40, 50, 60, 80]),
        (@"EfficacyDefine\.efficacyKind", [10, 20, 30, 40, 50, 60, 70, 80, 90, 100, 110, 1000, 1010, 1040, 1050, 1060, 1070, 1080, 1090, 1100]),
        (@"EfficacyDefine\.efficacy\w+SpriteIndex", [201, 202, 203, 204, 205, 206, 207, 208, 209, 301, 302, 303]),
        (@"EfficacyGroup\.efficacyClass\d", [100, 110, 120, 130, 140, 200]),
    ];

    /// <summary>
    /// Rows by the bare class name, which is also the part before the dot in the patterns and is
    /// looked up in the namespace App.Data.
    /// </summary>
    private readonly Dictionary<string, List<object>> m_Tables;

    public TableContentTests()
    {
        // Two record classes with the same bare name would make ToDictionary throw, whatever their
        // namespaces.
        m_Tables = typeof(IData).Assembly.GetTypes().Where(type => type.IsClass && typeof(IData).IsAssignableFrom(type)).ToDictionary(type => type.Name, Load);
    }

    [Fact]
    public void EveryReferenceMeetsARow()
    {
        List<string> faults = [];
        foreach ((string table, FieldInfo field) in Fields())
        {
            string name = $"{table}.{field.Name}";
            // The order of the rules matters. MonsterDrip.nameTextId fits both its own rule and
            // the general one for texts; the first sends it to MonsterData.id, and moving it down
            // would look for its values among the messages. Null means that no rule fits, while an
            // empty target means that a rule fits and there is nothing to follow.
            string? targets = s_References.Where(rule => Fits(rule.Field, name)).Select(rule => rule.Targets).FirstOrDefault();
            if (targets is null)
            {
                // A new column whose name ends in Id, with or without digits, has to get a rule,
                // even one with an empty target. The match is case-sensitive, so a table's own key
                // "id" isn't caught.
                if (Regex.IsMatch(field.Name, @"Id\d*$"))
                {
                    faults.Add($"{name} isn't followed");
                }

                continue;
            }

            if (targets.Length > 0)
            {
                // Several targets, separated by spaces, are pooled: a value is good if any of the
                // columns holds it. Values are compared boxed, so both columns need the same type;
                // an int 5 doesn't equal a long 5 or the text "5".
                HashSet<object> known = [.. targets.Split(' ').SelectMany(Values)];
                faults.AddRange(Values(name).Where(value => !IsNone(value) && !known.Contains(value)).Distinct().Select(value => $"{name} = {value}"));
            }
        }

        AssertNone(faults);
    }

    [Fact]
    public void EveryNumberIsInItsRange()
    {
        List<string> faults = [];
        foreach ((string table, FieldInfo field) in Fields())
        {
            string name = $"{table}.{field.Name}";
            foreach ((_, double min, double max) in s_Ranges.Where(rule => Fits(rule.Field, name)))
            {
                faults.AddRange(Values(name).Where(value => Convert.ToDouble(value) < min || Convert.ToDouble(value) > max).Select(value => $"{name} = {value}"));
            }

            foreach ((_, int[] choices) in s_Choices.Where(rule => Fits(rule.Field, name)))
            {
                // Zero passes without standing in the list, so a field that must be filled needs a
                // rule in s_Ranges as well.
                faults.AddRange(Values(name).Select(Convert.ToInt32).Where(value => value != 0 && !choices.Contains(value)).Select(value => $"{name} = {value}"));
            }
        }

        AssertNone(faults);
    }

    /// <summary>
    /// Comparing the joined text rather than a count puts the faults themselves into the failure
    /// message, one to a line, with repeats dropped.
    /// </summary>
    private static void AssertNone(IEnumerable<string> faults) => Assert.Equal("", string.Join('\n', faults.Distinct()));

    /// <summary>
    /// The key's type is taken from the field "id", since some tables are keyed by number and
    /// others by text. LoadFile is generic, so it is closed over both types at run time; it fills
    /// the dictionary passed to it and its result says whether that worked. A record class without
    /// a public field "id" stops here.
    /// </summary>
    private static List<object> Load(Type type)
    {
        Type key = type.GetField("id")!.FieldType;
        IDictionary table = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, type))!;
        Assert.True((bool)typeof(Loader).GetMethod(nameof(Loader.LoadFile))!.MakeGenericMethod(key, type).Invoke(null, [table])!);
        return [.. table.Values.Cast<object>()];
    }

    /// <summary>
    /// The brackets make the anchors hold for the whole pattern. Without them, in "A|B" the start
    /// would bind only to A and the end only to B, and longer names would slip through.
    /// </summary>
    private static bool Fits(string pattern, string name) => Regex.IsMatch(name, $"^({pattern})$");

    /// <summary>
    /// The constant 0 matches a boxed int only; a zero of another numeric type is followed like any
    /// other value.
    /// </summary>
    private static bool IsNone(object value) => value is 0 or "" or "none";

    private IEnumerable<(string Table, FieldInfo Field)> Fields() =>
        m_Tables.Keys.SelectMany(table => typeof(IData).Assembly.GetType($"App.Data.{table}")!.GetFields().Select(field => (table, field)));

    /// <summary>
    /// Expects exactly "Class.field". A target with a misspelt class or field ends in an exception
    /// here rather than in a listed fault.
    /// </summary>
    private IEnumerable<object> Values(string name)
    {
        string[] parts = name.Split('.');
        FieldInfo field = typeof(IData).Assembly.GetType($"App.Data.{parts[0]}")!.GetField(parts[1])!;
        return m_Tables[parts[0]].Select(row => field.GetValue(row)!);
    }
}
