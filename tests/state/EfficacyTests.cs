/*
 * Runs the efficacies of items, equipment, abnormal states, battles and fields against two bare
 * fighters and checks what changes on them. A test builds an efficacy from a data row and a
 * define, then starts it with BeginEfficacy or hands a list to EfficacyExecutor, which also
 * removes works that are done. The target object says who is myself and who is other. The user's
 * two listeners write each outcome to m_Outcomes, in call order.
 */
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

public sealed class EfficacyTests : EngineTest
{
    private readonly Fighter m_User = new();
    private readonly Fighter m_Opponent = new();
    private readonly EfficacyTarget m_Target = new();
    private readonly List<string> m_Outcomes = [];

    public EfficacyTests()
    {
        // Listeners hang on the user alone, so an outcome on the opponent is seen only if the user
        // is told of it.
        m_Target.SetMyself(m_User);
        m_Target.SetOther(m_Opponent);
        m_User.onEfficacySucceeded = (kind, _) => m_Outcomes.Add($"hit {kind}");
        m_User.onEfficacyFailed = (kind, _) => m_Outcomes.Add($"miss {kind}");
    }

    [Fact]
    public void AnAbnormalStateHitsByItsAccuracyLessTheResistanceOfItsKinds()
    {
        // Accuracy 80 less 30 for damage over time and 20 for silence: rolls below 30 hit.
        m_Opponent.SetAbnormalDefence(AbnormalType.Dot, 30);
        m_Opponent.SetAbnormalDefence(AbnormalType.Silence, 20);
        // Sleep isn't among the flags of the efficacy, so its resistance of 100 must not lower the
        // chance.
        m_Opponent.SetAbnormalDefence(AbnormalType.Sleep, 100);
        m_Opponent.CalculateAll();
        // Repeats the expected rolls beside the code. They agree only while BeginEfficacy draws
        // one number per call from an equally seeded source; an extra draw would put the following
        // rounds out of step.
        RandomSource rolls = new(seed: 0);
        EfficacyAbnormalWork efficacy = new(
            new AbnormalData { abnormalTargetId = EfficacyTargetType.Other, abnormalAddAccuracy = 80 },
            Define(EfficacyKind.Abnormal, (int)(AbnormalFlag.Dot | AbnormalFlag.Silence)));

        for (int i = 0; i < 200; i++)
        {
            Assert.Equal(rolls.Range(0, 100) < 30, efficacy.BeginEfficacy(m_Target, force: false));
        }

        // Over 200 rolls both outcomes must have occurred, so a constant answer can't pass.
        Assert.Equal(["hit 100", "miss 100"], m_Outcomes.Distinct().Order());
    }

    [Fact]
    public void WhoeverIsAffectedTheUserHearsOfIt()
    {
        // Accuracy 0 fails unless force is set. Each attempt tells the user once per affected
        // actor, hence two misses and then two hits.
        EfficacyBattleWork both = Battle(EfficacyKind.ParameterOverride, EfficacyTargetType.All, accuracy: 0, turn: 1, coefficient: -0.2f);

        Assert.False(both.BeginEfficacy(m_Target, force: false));
        Assert.True(both.BeginEfficacy(m_Target, force: true));
        Assert.Equal(["miss 10", "miss 10", "hit 10", "hit 10"], m_Outcomes);
        // The coefficient of -0.2 is added to 1. As it lowers the value, the icon is the down
        // sprite 301 from Define and not the up sprite 201.
        Assert.Equal(0.8f, m_Opponent.GetParameterOverrideCoefficient(ParameterFlag.Attack));
        Assert.Equal(301, m_User.parameterOverride.GetIconId(ParameterFlag.Attack));

        both.Kill();
        Assert.False(m_User.ContainsParameterOverride(ParameterFlag.Attack) || m_Opponent.ContainsParameterOverride(ParameterFlag.Attack));
    }

    /// <summary>
    /// The first two cases return false even with force, yet silently: no miss is reported and no
    /// error logged. Kind 0 succeeds and reports once for each of the two actors.
    /// </summary>
    [Theory]
    [InlineData(EfficacyKind.MaxUp, EfficacyTargetType.All, false, 0)]
    [InlineData(EfficacyKind.MonsterEscape, 5, false, 0)]
    [InlineData(0, EfficacyTargetType.All, true, 2)]
    public void WhatDoesntActOnActorsIsNoFailure(int kind, int target, bool expected, int notices)
    {
        Assert.Equal(expected, Battle(kind, target).BeginEfficacy(m_Target, force: true));
        Assert.Equal(notices, m_Outcomes.Count);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFailingListenerIsLoggedAndContained()
    {
        // The exception comes after the user's buffer is applied and before the opponent is
        // reached, so they stand at 1.2 and 1. BeginEfficacy still returns true, and the exception
        // ends as one logged error.
        m_User.onEfficacySucceeded = (_, _) => throw new KeyNotFoundException();
        EfficacyBattleWork buffer = Battle(EfficacyKind.ParameterBuffer, EfficacyTargetType.All);

        Assert.True(buffer.BeginEfficacy(m_Target, force: true));
        Assert.Single(Errors);
        Assert.Equal((1.2f, 1f), (Coefficient(m_User), Coefficient(m_Opponent)));

        // Ending must take off what the interrupted start had applied.
        buffer.EndEfficacy();
        Assert.Equal(1f, Coefficient(m_User));
    }

    /// <summary>
    /// Starting sets the counter to turns plus one. With 2 turns it is 3, so steps of 1 give 2, 1
    /// and 0 and the third removes the work, while a single step of 3 removes it at once.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(2, 1, 3)]
    [InlineData(2, 3, 1)]
    public void ABattleEfficacyLastsItsTurnsAndTheOneItBeganIn(int turns, int delta, int steps)
    {
        List<EfficacyWork> running = [Battle(EfficacyKind.ParameterBuffer, EfficacyTargetType.Myself, turn: turns)];
        // A delta of 0 starts the waiting work without counting a turn.
        EfficacyExecutor.ExecuteTurn(0, running, m_Target, force: false);
        Assert.Equal(turns + 1, running[0].GetTurn());

        for (int i = 0; i < steps; i++)
        {
            Assert.Equal((1, 1.2f), (running.Count, Coefficient(m_User)));
            EfficacyExecutor.ExecuteTurn(delta, running, m_Target, force: false);
        }

        Assert.Equal((0, 1f), (running.Count, Coefficient(m_User)));
    }

    [Fact]
    public void EveryEfficacyRunsAtItsOwnMoment()
    {
        EfficacyItemWork item = new(new ItemEfficacyData { efficacyValue = 5 }, Define(EfficacyKind.ParameterBuffer));
        EfficacyEquipWork equip = new(new EquipEfficacyData { efficacyValue = 7 }, Define(EfficacyKind.ParameterBuffer));
        EfficacyAbnormalWork abnormal = new(new AbnormalData { abnormalTargetId = EfficacyTargetType.Myself }, Define(EfficacyKind.HpRecovery));
        EfficacyFieldWork field = new(new FieldEfficacyData(), Define(EfficacyKind.ExpUp));
        // Accuracy 0 makes this one miss when its moment comes, which is the turn and neither the
        // one-shot nor the attack.
        EfficacyBattleWork missed = Battle(EfficacyKind.ParameterBuffer, EfficacyTargetType.Myself, accuracy: 0);
        List<EfficacyWork> list = [item, abnormal, equip, field, missed];

        EfficacyExecutor.ExecuteOneShot(list, m_Target, force: false);
        // The one-shot run drops the item and equip works from the list. Only the equip's 7 stays
        // on the user; the item's 5 isn't part of the value.
        Assert.Equal([abnormal, field, missed], list);
        Assert.Equal(7, m_User.GetParameterBufferValue(ParameterFlag.Attack));

        m_Outcomes.Clear();
        // Kind 60 is the HP recovery of the abnormal work, which alone acts on an attack here. Its
        // data leaves the accuracy at 0, hence force.
        EfficacyExecutor.ExecuteAttack(list, m_Target, force: true);
        Assert.Equal(["hit 60"], m_Outcomes);

        // Without force the battle work misses and is dropped, while the other two stay listed.
        EfficacyExecutor.ExecuteTurn(0, list, m_Target, force: false);
        Assert.Equal([abnormal, field], list);
    }

    [Fact]
    public void RecoveriesAndEscapesGoToWhoeverKeepsTheGauges()
    {
        List<(ActorWork.Recovery, int, float)> recoveries = [];
        m_User.onRecovery = (gauge, value, coefficient) => recoveries.Add((gauge, value, coefficient));
        List<EfficacyWork> list =
        [
            new EfficacyItemWork(new ItemEfficacyData { efficacyValue = 50 }, Define(EfficacyKind.HpRecovery)),
            new EfficacyItemWork(new ItemEfficacyData { efficacyCoefficient = 0.5f }, Define(EfficacyKind.MpRecovery)),
        ];

        // Value and coefficient reach the listener unmerged: 50 points arrive as 50 and 0, half a
        // gauge as 0 and 0.5.
        EfficacyExecutor.ExecuteOneShot(list, m_Target, force: false);

        Assert.Equal([(ActorWork.Recovery.Hp, 50, 0f), (ActorWork.Recovery.Mp, 0, 0.5f)], recoveries);
    }

    [Fact]
    public void AGroupYieldsWhatTheMasterDataHoldsInItsOrder()
    {
        HandMadeTables.Load(
            Host,
            new MasterData.EfficacyGroup
            {
                EfficacyGroupRecord =
                {
                    new MasterData.efficacyGroupRecord
                    {
                        Id = 1, AbnormalDataId = 1, EfficacyClass1 = 140, EfficacyDataId1 = 1, EfficacyClass2 = 200, EfficacyDataId2 = 1, EfficacyClass3 = 110, EfficacyDataId3 = 1,
                    },
                    new MasterData.efficacyGroupRecord
                    {
                        Id = 2, AbnormalDataId = 9, EfficacyClass1 = 7, EfficacyDataId1 = 1, EfficacyClass2 = 130, EfficacyDataId2 = 1, EfficacyClass3 = 120, EfficacyDataId3 = 1,
                    },
                },
            },
            new MasterData.EfficacyDefine { EfficacyDefineRecord = { new MasterData.efficacyDefineRecord { Id = 5, EfficacyKind = 20, Bit = 1 } } },
            new MasterData.AbnormalData { AbnormalDataRecord = { new MasterData.abnormalDataRecord { Id = 1, AbnormalEfficacyId = 5 } } },
            new MasterData.MagicbookEfficacyData { MagicbookEfficacyDataRecord = { new MasterData.magicbookEfficacyDataRecord { Id = 1, EfficacyDefineId = 5 } } },
            new MasterData.BattleEfficacyData { BattleEfficacyDataRecord = { new MasterData.battleEfficacyDataRecord { Id = 1, EfficacyDefineId = 5, EfficacyTurn = 2 } } },
            new MasterData.PermanentEfficacyData { PermanentEfficacyDataRecord = { new MasterData.permanentEfficacyDataRecord { Id = 1, EfficacyDefineId = 5 } } },
            new MasterData.EquipEfficacyData { EquipEfficacyDataRecord = { new MasterData.equipEfficacyDataRecord { Id = 1, EfficacyDefineId = 99 } } },
            new MasterData.FieldEfficacyData { FieldEfficacyDataRecord = { new MasterData.fieldEfficacyDataRecord { Id = 1, EfficacyDefineId = 5 } } });

        // The abnormal work comes first, then classes 140, 200 and 110 in the order of the
        // record's columns.
        Assert.Equal([typeof(EfficacyAbnormalWork), typeof(EfficacyMagicbookWork), typeof(EfficacyBattleWork), typeof(EfficacyPermanentWork)], Create(1));
        // Group 2 names abnormal data 9, class 7 and an equip row whose define 99 doesn't exist.
        // Each of these is skipped, and the rest of the group still counts.
        Assert.Equal([typeof(EfficacyFieldWork)], Create(2));
        Assert.Empty(Create(0));
        Assert.Empty(Create(3));

        // Not begun yet, so GetTurn lacks the extra turn that starting adds.
        Assert.Equal(2, EfficacyFactory.CreateEfficacyBattleWork(1, 2)!.GetTurn());
        Assert.Null(EfficacyFactory.CreateEfficacyBattleWork(0, 2));

        static IEnumerable<System.Type> Create(int groupId)
        {
            // The factory has to create the list even for groups 0 and 3, which have no record, or
            // Select would throw on null.
            List<EfficacyWork>? list = null;
            EfficacyFactory.CreateEfficacyWork(ref list, groupId);
            return list.Select(efficacy => efficacy.GetType());
        }
    }

    [Fact]
    public void TheEquipmentsActorKeepsOnlyAttributeAttack()
    {
        EquipmentEfficacyWork equipment = new();
        // Takes the fighter's place as myself. Fire sums 3 and 4 to 7, Cold gets only the 4 of the
        // combined flag, and the other two kinds pass without an error.
        m_Target.SetMyself(equipment);
        List<EfficacyWork> list =
        [
            Equip(EfficacyKind.ParameterBuffer, (int)ParameterFlag.Attack, 9),
            Equip(EfficacyKind.HpRecovery, 0, 9),
            Equip(EfficacyKind.AttributeAttackBuffer, (int)AttributeFlag.Fire, 3),
            Equip(EfficacyKind.AttributeAttackBuffer, (int)(AttributeFlag.Fire | AttributeFlag.Cold), 4),
        ];

        EfficacyExecutor.ExecuteOneShot(list, m_Target, force: false);

        Assert.Equal(7, equipment.GetAttributeAttackBufferValue(AttributeFlag.Fire));
        Assert.Equal(4, equipment.GetAttributeAttackBufferValue(AttributeFlag.Cold));
        Assert.Empty(Errors);

        static EfficacyEquipWork Equip(int kind, int bit, int value) => new(new EquipEfficacyData { efficacyValue = value }, Define(kind, bit));
    }

    private static float Coefficient(ActorWork actor) => actor.GetParameterBufferCoefficient(ParameterFlag.Attack);

    /// <summary>
    /// The default bit is Attack, the parameter that Coefficient reads.
    /// </summary>
    private static EfficacyDefine Define(int kind, int bit = (int)ParameterFlag.Attack) =>
        new() { efficacyKind = kind, bit = bit, efficacyUpSpriteIndex = 201, efficacyDownSpriteIndex = 301 };

    /// <summary>
    /// By default it hits on any roll from 0 to 99 while nothing resists, and 0.2 turns a buffer's
    /// coefficient into 1.2.
    /// </summary>
    private static EfficacyBattleWork Battle(int kind, int target, int accuracy = 100, int turn = 0, float coefficient = 0.2f) =>
        new(
            new BattleEfficacyData { efficacyTargetId = target, efficacyAddAccuracy = accuracy, efficacyTurn = turn, efficacyCoefficient = coefficient },
            Define(kind));
}
