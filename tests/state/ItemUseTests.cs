/*
 * Checks the verdict of PlayerCondition.CanUseItem for a single item whose efficacies, place of
 * use and user vary from case to case. Load writes master data in which item 1 carries up to three
 * efficacies, and Ask then creates that item and puts it to a Target. One state string drives both
 * sides: its words set what the Target reports, and the word battle switches the place. Load has
 * to run before Ask, since the item is looked up in the tables.
 */
using System.Linq;
using App.Work;
using MasterData;
using Xunit;
using Effect = App.Work.PlayerCondition.Effect;
using ItemGroup = App.Work.EfficacyGroup;

namespace Tests;

public sealed class ItemUseTests : EngineTest
{
    /// <summary>
    /// Each of these numbers is both the id of an efficacy data record and the id of the define it
    /// points to.
    /// </summary>
    private const int Heal = 1;
    private const int Refresh = 2;
    private const int Cure = 3;
    private const int Strengthen = 4;
    private const int Learn = 5;
    private const int Flee = 6;
    /// <summary>
    /// Has an efficacy data record but no define, while the 99 used in the cases has no data record
    /// either.
    /// </summary>
    private const int Broken = 7;

    /// <summary>
    /// All means that each working efficacy would change something, Overlap that only some would,
    /// None that nothing would. A tired but unhurt target gains nothing from Heal but does from
    /// Refresh, hence Overlap for the pair. Cure covers Sleep and Silence, so it helps the sleeper
    /// and not the poisoned. Broken and 99 are passed over without spoiling the result: with Heal
    /// beside them the verdict is still All.
    /// </summary>
    [Theory]
    [InlineData("hurt", Effect.All, ItemGroup.Item, Heal)]
    [InlineData("tired", Effect.None, ItemGroup.Item, Heal)]
    [InlineData("tired", Effect.Overlap, ItemGroup.Item, Heal, ItemGroup.Item, Refresh)]
    [InlineData("hurt tired", Effect.All, ItemGroup.Item, Heal, ItemGroup.Item, Refresh)]
    [InlineData("asleep", Effect.All, ItemGroup.Item, Cure)]
    [InlineData("poisoned", Effect.None, ItemGroup.Item, Cure)]
    [InlineData("", Effect.All, ItemGroup.Item, Strengthen)]
    [InlineData("strong", Effect.None, ItemGroup.Item, Strengthen)]
    [InlineData("", Effect.All, ItemGroup.Field, Learn)]
    [InlineData("learning", Effect.None, ItemGroup.Field, Learn)]
    [InlineData("battle", Effect.None, ItemGroup.Field, Learn)]
    [InlineData("battle", Effect.All, ItemGroup.Item, Flee)]
    [InlineData("", Effect.All, ItemGroup.Permanent, 99)]
    [InlineData("", Effect.None, ItemGroup.Equip, Heal)]
    [InlineData("hurt", Effect.All, ItemGroup.Item, Broken, ItemGroup.Item, 99, ItemGroup.Item, Heal)]
    public void AnItemIsOfUseWhenAnythingOfItTakesEffect(string state, Effect expected, params int[] efficacies)
    {
        Load(efficacies, mapEnable: !state.Contains("battle"), battleEnable: state.Contains("battle"));

        Assert.Equal(expected, Ask(state));
    }

    [Fact]
    public void AnItemForAnotherPlaceIsOfNoUse()
    {
        // The item is enabled for battle only, so the same record gives None on the map and All in
        // battle.
        Load([ItemGroup.Permanent, 1], mapEnable: false, battleEnable: true);

        Assert.Equal((Effect.None, Effect.All), (Ask(""), Ask("battle")));
    }

    private static Effect Ask(string state)
    {
        Target target = new(state);
        bool isFieldMap = !state.Contains("battle");
        // In battle there is no field target, so null is passed and only the player target can
        // answer.
        return new PlayerCondition(isFieldMap ? target : null, target, isFieldMap).CanUseItem(ItemFactory.CreateItemWork(1)!);
    }

    private void Load(int[] efficacies, bool mapEnable, bool battleEnable)
    {
        // The record below reads six slots, that is three pairs of class and data id. A case gives
        // at least one pair, so four zeros are enough padding; surplus zeros are not read.
        int[] slots = [.. efficacies, 0, 0, 0, 0];
        HandMadeTables.Load(
            Host,
            new ItemType { ItemTypeRecord = { new itemTypeRecord { Id = 1, Kind2 = 10 } } },
            new ItemData { ItemDataRecord = { new itemDataRecord { Id = 1, Type = 1, EfficacyGroupId = 1, MapEnable = mapEnable, BattleEnable = battleEnable } } },
            new MasterData.EfficacyGroup
            {
                EfficacyGroupRecord =
                {
                    new efficacyGroupRecord
                    {
                        Id = 1, EfficacyClass1 = slots[0], EfficacyDataId1 = slots[1], EfficacyClass2 = slots[2], EfficacyDataId2 = slots[3], EfficacyClass3 = slots[4], EfficacyDataId3 = slots[5],
                    },
                },
            },
            new ItemEfficacyData { ItemEfficacyDataRecord = { Enumerable.Range(1, 7).Select(id => new itemEfficacyDataRecord { Id = id, EfficacyDefineId = id }) } },
            new FieldEfficacyData { FieldEfficacyDataRecord = { new fieldEfficacyDataRecord { Id = Learn, EfficacyDefineId = Learn } } },
            new EfficacyDefine
            {
                EfficacyDefineRecord =
                {
                    Define(Heal, EfficacyKind.HpRecovery),
                    Define(Refresh, EfficacyKind.MpRecovery),
                    Define(Cure, EfficacyKind.AbnormalRecovery, (int)(AbnormalFlag.Sleep | AbnormalFlag.Silence)),
                    Define(Strengthen, EfficacyKind.ParameterOverride, (int)ParameterFlag.Attack),
                    Define(Learn, EfficacyKind.ExpUp),
                    Define(Flee, EfficacyKind.MonsterEscape),
                },
            });

        static efficacyDefineRecord Define(int id, int kind, int bit = 0) => new() { Id = id, EfficacyKind = kind, Bit = bit };
    }

    private sealed class Target(string state) : PlayerCondition.IFieldTarget, PlayerCondition.IPlayerTarget
    {
        public int currentHp => state.Contains("hurt") ? 5 : 10;

        public int currentMp => state.Contains("tired") ? 5 : 10;

        public int maxHp => 10;

        public int maxMp => 10;

        /// <summary>
        /// True when any asked flag is present: Sleep alone matches the mask Sleep | Silence, Dot
        /// does not.
        /// </summary>
        public bool ContainsAbnormal(AbnormalFlag flag) =>
            (flag & ((state.Contains("asleep") ? AbnormalFlag.Sleep : 0) | (state.Contains("poisoned") ? AbnormalFlag.Dot : 0))) != 0;

        /// <summary>
        /// Compares for equality, so a mask that joins Attack with another flag would not match.
        /// </summary>
        public bool ContainsParameterOverride(ParameterFlag flag) => state.Contains("strong") && flag == ParameterFlag.Attack;

        public bool ContainsEfficacyKind(int efficacyKind) => state.Contains("learning") && efficacyKind == EfficacyKind.ExpUp;
    }
}
