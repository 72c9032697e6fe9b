/*
 * Checks the arithmetic of a fight between one player and one monster: damage, healing, sleep,
 * strengthening and weakening, revival and resuming. The constructor loads small tables made for
 * these tests and builds both units on top of their works. Tests then choose an attack and read
 * fifty blows through Strike, or let the monster act through Shoot, or apply efficacies and count
 * turns. Calculating an attack takes no hit points; that happens through SetDamage, which the
 * tests call on their own. The units write into the works, so many effects are read from there.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Entity.Player;
using App.Sequence.Battle;
using App.Work;
using Google.Protobuf;
using MasterData;
using Xunit;

namespace Tests;

/// <summary>What the blows of both sides do. The numbers were worked out by hand; each blow may differ by a twentieth.</summary>
public sealed class BlowTests : EngineTest
{
    private const int Fire = 10000106;
    private const int Cold = 10000107;
    private const int Magic = 10000501;
    private const int Hammer = 100;
    private const int Bomb = 101;
    private const int Potion = 102;
    private const int Lullaby = 10;
    private const int Fear = 11;
    private const int Courage = 13;

    private readonly PlayerWork m_PlayerWork = new("p", "ひかり");
    private readonly MonsterWork m_MonsterWork;
    private readonly PlayerUnit m_Player;
    private readonly MonsterUnit m_Monster;

    public BlowTests()
    {
        // The tables come first, because the works and units built below refer to their rows by
        // id.
        PlayerTables.Load(Host, Tables);
        m_PlayerWork.Build(new Player
        {
            hp = 60,
            mp = 20,
            weapon = new Weapon { id = PlayerTables.Sword },
            pockets = [new Pocket { slot = 2, id = Bomb, count = 3, inventoryCount = 0 }, new Pocket { slot = 3, id = Potion, count = 1, inventoryCount = 0 }],
        });
        m_MonsterWork = new MonsterWork("m", 1, MonsterSearchCategory.None);
        m_Player = new PlayerUnit(m_PlayerWork);
        // The monster is given the player's unit as its opponent, so the player has to exist
        // before it.
        m_Monster = new MonsterUnit(m_MonsterWork, m_Player);
    }

    /// <summary>
    /// Rows refer to each other by id. Lullaby, for one, is group 10, which leads to AbnormalData
    /// 1, from there to definition 201 and so to Sleep. The potion leads through group 12 and
    /// ItemEfficacyData 1 to definition 203, a recovery of hit points. A changed id has to be
    /// changed along the whole chain.
    /// </summary>
    private static IMessage[] Tables =>
    [
        new MonsterData
        {
            MonsterDataRecord =
            {
                new monsterDataRecord
                {
                    // The attribute values work as percentages taken off: fire at -50 makes fire
                    // count 1.5 times, and cold at 100 leaves nothing of cold. CommandId3 names a
                    // command that the table below doesn't have.
                    Id = 1, AiId = 1, MaxHp = 300, Attack = 120, Defence = 10, Race = 3, AttrUnattr = 20, AttrFire = -50, AttrCold = 100,
                    NormalAtkActId = 1, NormalAtkId = 1, ActionId1 = 1, CommandId1 = 2, ActionId2 = 2, CommandId2 = 3, ActionId3 = 3, CommandId3 = 404,
                },
            },
        },
        new MonsterBattleAi
        {
            MonsterBattleAiRecord =
            {
                new monsterBattleAiRecord { Id = 1, Category0 = 1, Category1 = 1, CommandRate4 = 1, BattleIdleLoopCount = 2 },
                new monsterBattleAiRecord { Id = 2, Category0 = 1, Category1 = 2, CommandRate0 = 1, BattleIdleLoopCount = 1 },
                new monsterBattleAiRecord { Id = 3, Category0 = 1, Category1 = 3, CommandRate1 = 1 },
            },
        },
        new Command
        {
            CommandRecord =
            {
                new commandRecord { Id = 1, CommandType = 100, PowerRate = 1, AttributeId1 = Fire, AttributeValue1 = 10, AttackAccuracy = 90 },
                new commandRecord { Id = 2, CommandType = 200, AttributeId1 = Fire, AttributeValue1 = 40, AttackAccuracy = 80 },
                new commandRecord { Id = 3, CommandType = 400, EfficacyGroupId = Fear },
                new commandRecord { Id = 4, CommandType = 200, AttributeId1 = Fire, AttributeValue1 = 5, AttributeId2 = Cold, AttributeValue2 = 4, AttackAccuracy = 95 },
            },
        },
        new PlayerMagic { PlayerMagicRecord = { new playerMagicRecord { Id = 1, Type = Magic, Rank = 1, Lv = 1, CommandId = 4, CorrectionValue = 2, ActionId = "FIRE" } } },
        new ItemData
        {
            ItemDataRecord =
            {
                new itemDataRecord { Id = Hammer, Type = 30, UnattrAtkValue = 30, CriticalRate = 100, PowerRate = 3, AttackAccuracy = 50, ActionId = "BEAT", EfficacyGroupId = 1 },
                new itemDataRecord { Id = Bomb, Type = 10, ActionId = "BOMB", AttributeId1 = Fire, AttributeValue1 = 20, AttackAccuracy = 70, EfficacyGroupId = Lullaby },
                new itemDataRecord { Id = Potion, Type = 10, ActionId = "DRINK", AttackAccuracy = 100, BattleEnable = true, EfficacyGroupId = 12 },
            },
        },
        new MasterData.EfficacyGroup
        {
            EfficacyGroupRecord =
            {
                new efficacyGroupRecord { Id = Lullaby, AbnormalDataId = 1 },
                new efficacyGroupRecord { Id = Fear, EfficacyClass1 = App.Work.EfficacyGroup.Battle, EfficacyDataId1 = 1 },
                new efficacyGroupRecord { Id = 12, EfficacyClass1 = App.Work.EfficacyGroup.Item, EfficacyDataId1 = 1 },
                new efficacyGroupRecord { Id = Courage, EfficacyClass1 = App.Work.EfficacyGroup.Battle, EfficacyDataId1 = 2 },
            },
        },
        new AbnormalData
        {
            AbnormalDataRecord = { new abnormalDataRecord { Id = 1, AbnormalId = 1, AbnormalEfficacyId = 201, AbnormalTargetId = EfficacyTargetType.Other, AbnormalAddAccuracy = 100 } },
        },
        new Abnormal { AbnormalRecord = { new abnormalRecord { Id = 1 } } },
        new BattleEfficacyData
        {
            BattleEfficacyDataRecord =
            {
                new battleEfficacyDataRecord { Id = 1, EfficacyDefineId = 202, EfficacyTargetId = EfficacyTargetType.Other, EfficacyTurn = 3, EfficacyCoefficient = -0.5f, EfficacyAddAccuracy = 100 },
                new battleEfficacyDataRecord { Id = 2, EfficacyDefineId = 202, EfficacyTargetId = EfficacyTargetType.Myself, EfficacyTurn = 3, EfficacyCoefficient = 0.5f, EfficacyAddAccuracy = 100 },
            },
        },
        new ItemEfficacyData { ItemEfficacyDataRecord = { new itemEfficacyDataRecord { Id = 1, EfficacyDefineId = 203, EfficacyValue = 10, EfficacyCoefficient = 0.5f } } },
        new EfficacyDefine
        {
            EfficacyDefineRecord =
            {
                new efficacyDefineRecord { Id = 201, EfficacyKind = EfficacyKind.Abnormal, Bit = (int)AbnormalFlag.Sleep },
                new efficacyDefineRecord { Id = 202, EfficacyKind = EfficacyKind.ParameterOverride, Bit = (int)ParameterFlag.Attack },
                new efficacyDefineRecord { Id = 203, EfficacyKind = EfficacyKind.HpRecovery },
            },
        },
    ];

    /// <summary>80 attack with the sword, 24 fire by what it does for its wearer.</summary>
    [Theory]
    [InlineData(1, 65.5)]
    [InlineData(2, 131)]
    [InlineData(0, 1)]
    public void ASwordStrikesWithStrengthAndFire(float collisionRate, float expected)
    {
        // Of the 65.5, 36 is 24 fire times 1.5 for the weakness; the other 29.5 is the 32 - 2.5
        // that the hammer test writes out. A rate of 2 doubles the sum to 131, and a rate of 0
        // still leaves one point.
        Blow[] blows = Strike(collisionRate);
        AssertAround(expected, blows);
        Assert.All(blows, static blow => Assert.Equal((DamageType.Weakness, AttributeType.Fire, false), (blow.Type, blow.Attribute, blow.Critical)));
    }

    /// <summary>It always strikes hard, whatever its accuracy; but not what it doesn't touch.</summary>
    [Fact]
    public void AHardBlowHitsUnlessItTouchesNothing()
    {
        m_PlayerWork.SetWeapon(ItemFactory.CreateItemWeaponWork(Hammer, 0, 1, false));
        m_PlayerWork.CalculateEfficacyAndParameter();
        // The unit from the constructor was built with the sword, so a new one is made once the
        // weapon is changed and the parameters are calculated again.
        PlayerUnit player = new(m_PlayerWork);
        Assert.All(Strike(1, player), static blow => Assert.Equal((100, true), (blow.Accuracy, blow.Critical)));
        // The hammer's PowerRate of 3 multiplies what is left after defence: 29.5 * 3 = 88.5, so
        // blows lie between 84 and 93.
        AssertAround((32 - 2.5f) * 3, Strike(1, player));
        // An untouched monster is told by an accuracy of 0, while the damage is worked out all the
        // same; whoever uses the result has to look at the accuracy.
        Assert.All(Strike(1, player, isTouched: false), static blow => Assert.True(blow is { Accuracy: 0, Damage: > 0 }));
    }

    /// <summary>Each magic point counts, and so does what the sword does for fire; cold does nothing to this monster.</summary>
    [Fact]
    public void MagicStrikesByWhatItCosts()
    {
        m_Player.SetAttackTypeByMagic(new MagicWork(Magic, 0, false), 6);
        m_Player.GetShot(out string action, out _);
        Assert.Equal("FIRE", action);
        // Six points are spent: 6 + 6 * 5 * 2 = 66, with 5 from the command's fire value and 2
        // from CorrectionValue. One 1.5 is the sword's help for fire, the other the monster's
        // weakness, which makes 148.5. The command's cold adds nothing.
        AssertAround((6 + (6 * 5 * 2)) * 1.5f * 1.5f, Strike(1));
        m_Player.ConsumeMp();
        // Fifty calculated blows have cost nothing; the six points go with ConsumeMp, from 20 to
        // 14.
        Assert.Equal(14, m_Player.currentMp);
    }

    [Fact]
    public void ItemsStrikeOrHeal()
    {
        m_Player.SetAttackTypeByMagicItem(Bomb);
        // 20 fire times 1.5 for the weakness. The sword's help doesn't count for a thrown item, or
        // it would be 45.
        AssertAround(30, Strike(1));

        ItemWork potion = m_PlayerWork.GetPocketWork(Potion)!;
        Assert.True(m_Player.CanUseItem(potion));
        m_Player.SetAttackTypeByRecoveryItem(Potion);
        Assert.Equal(0, Strike(1)[0].Damage);
        m_Player.CalculateEfficacy(potion.efficacyGroupId, m_MonsterWork);
        // The potion gives 10 and half of 100, so 60. From 60 hit points that would be 120, but
        // currentHp stops at 100, while recoveryHp keeps the full amount. At full health the
        // potion is refused.
        Assert.Equal((100, 60), (m_Player.currentHp, m_Player.recoveryHp));
        Assert.False(m_Player.CanUseItem(potion));
    }

    /// <summary>The first choice was made when it stood idle; one beyond its commands is the last one.</summary>
    [Fact]
    public void TheMonsterStrikesWithWhatItsTableChooses()
    {
        // The accuracy shows which command was taken: 90 belongs to command 1 and 80 to command 2.
        Assert.Equal(("ATTACK", 90), Shoot(out float strength));
        Assert.InRange(strength, 41, 46);
        Assert.Equal(("SKILL", 80), Shoot(out float magic));
        Assert.InRange(magic, 26, 30);
        // Silence is called just when the monster could act before it, and what it sets stays in
        // force. That is why canShotAction is asked again after the third shot, which does no
        // damage.
        Assert.False(m_Monster.canShotAction && Silence());
        Assert.Equal(("SKILL_2", 100), Shoot(out float none));
        Assert.Equal((0, true), (none, m_Monster.canShotAction));
        Assert.Equal([1, 1, 1, 0, 0], m_Monster.commandUsedCountArray);

        bool Silence()
        {
            m_MonsterWork.abnormalWork.Set(AbnormalFlag.Silence, 0, 1, 0, 1, 0);
            return m_Monster.canShotAction;
        }
    }

    /// <summary>At the latest the fourth blow wakes it.</summary>
    [Fact]
    public void BlowsWakeAndKill()
    {
        // Waking is left to chance, so it is tried twenty times; each round also shows that a
        // monster that woke can be put to sleep again.
        for (int i = 0; i < 20; i++)
        {
            m_Player.CalculateEfficacy(Lullaby, m_MonsterWork);
            Assert.True(m_Monster.CheckAbnormalChanged(out AbnormalFlag flag, out _) && flag == AbnormalFlag.Sleep && !m_Monster.canAction);
            int blows = 0;
            while (m_Monster.isBadCondition)
            {
                // A blow of 0 still counts towards waking, but takes no hit points, so the monster
                // is at its full 300 after the loop.
                Assert.False(m_Monster.SetDamage(0));
                blows++;
            }

            Assert.InRange(blows, 1, 4);
            m_Monster.SetDamage(0);
            m_Monster.EndTurn();
            // Waking is a change as well: it is told as None, with no message to show.
            Assert.True(m_Monster.CheckAbnormalChanged(out flag, out string message) && flag == AbnormalFlag.None && message.Length == 0);
        }

        Assert.True(m_Monster.SetDamage(300));
        // SetDamage answers true for the blow that kills, and false for one on a monster that is
        // dead already.
        Assert.False(m_Monster.SetDamage(1));
        Assert.Equal((0, true), (m_Monster.currentHp, m_Monster.isDead));
    }

    /// <summary>What the monster has done to the player ends with his revival, and doesn't come back when the fight is taken up again.</summary>
    [Fact]
    public void ARevivalLeavesNothingOfWhatWasDone()
    {
        m_Monster.CalculateEfficacy(Fear, m_PlayerWork);
        // Attack falls to 1 - 0.5, and an EfficacyTurn of 3 is held as 4 turns. The effect lies on
        // the player but is listed with the monster that caused it, so the monster has to clear it
        // after a revival.
        Assert.Equal((0.5f, 4), (m_PlayerWork.GetParameterOverrideCoefficient(ParameterFlag.Attack), m_Monster.efficacyWorkList.Single().GetTurn()));
        // Index 1 is slot 2, the bombs: one of three is used. The revival refills hit points and
        // magic points, but the count stays at 2.
        m_PlayerWork.pocketWorkArray[1]!.UseItemInPocket();
        m_Player.SetDamage(500);
        m_Player.Revive();
        m_Monster.ClearDemeritEfficacyOfOther();
        Assert.Equal((100, 20, 1f), (m_Player.currentHp, m_Player.currentMp, m_PlayerWork.GetParameterOverrideCoefficient(ParameterFlag.Attack)));
        Assert.Empty(m_Monster.efficacyWorkList);
        Assert.Equal([0, 2, 1, 0, 0], m_Player.pocketCountArray);
    }

    /// <summary>What strengthened him before his defeat ends earlier, and takes nothing of it along.</summary>
    [Fact]
    public void WhatStrengthensAfterARevivalLastsItsOwnTurns()
    {
        m_Player.CalculateEfficacy(Courage, m_MonsterWork);
        m_Monster.CalculateEfficacy(Fear, m_PlayerWork);
        // One turn of the first Courage is spent before the defeat. If the second took over that
        // count, it would end after three turns.
        m_Player.UpdateTurn(1);
        m_Player.Revive();
        m_Monster.ClearDemeritEfficacyOfOther();

        m_Player.CalculateEfficacy(Courage, m_MonsterWork);
        int turns = 0;
        // Counts while the coefficient is exactly 1.5, so a rest of Fear or of the first Courage
        // that shifted it would end the loop early.
        for (; m_PlayerWork.GetParameterOverrideCoefficient(ParameterFlag.Attack) == 1.5f; turns++)
        {
            m_Player.UpdateTurn(1);
        }

        Assert.Equal(4, turns);
    }

    /// <summary>A worn weapon's own effect is in force already.</summary>
    [Fact]
    public void StrokesDontAddUpWhatAWeaponDoesForItsWearer()
    {
        for (int i = 0; i < 5; i++)
        {
            m_Player.CalculateEfficacy(m_Player.GetWeaponWork().efficacyGroupId, m_MonsterWork);
        }

        // 1.5 is what the sword gives by being worn. Were a further half added at each of the five
        // strokes, it would have reached 4.
        Assert.Equal(1.5f, m_PlayerWork.GetAttributeAttackBufferCoefficient(AttributeFlag.Fire));
    }

    [Fact]
    public void AMonsterIsTakenUpAsItWasLeft()
    {
        List<EfficacyWork> fear = [EfficacyFactory.CreateEfficacyBattleWork(1, 2)!];
        int[] counts = [1, 2, 3, 4, 5];
        // Resumes with 40 hit points, abnormality 1, which is the sleep of the tables, the
        // weakening with two turns left, row 2 of its table and the counts of used commands.
        m_Monster.Resume(40, 1, fear, 2, counts, m_PlayerWork);
        Assert.Equal((40, true, 0.5f), (m_Monster.currentHp, m_Monster.isBadCondition, m_PlayerWork.GetParameterOverrideCoefficient(ParameterFlag.Attack)));
        Assert.Equal((2, 2), (m_Monster.aiRowIndex, m_Monster.GetUsedCount(1)));
        Shoot(out _);
        // The shot before this raises a count, but in the unit's own array: the one handed to
        // Resume must stay as it was.
        Assert.Equal([1, 2, 3, 4, 5], counts);
        m_Monster.Resume(40, 0, [], 0, [], m_PlayerWork);
        // An empty list of counts is taken as five zeros.
        Assert.Equal(new int[5], m_Monster.commandUsedCountArray);
        m_Monster.Release();
        // The work outlives the unit, so Release has to take the unit's callbacks off it.
        Assert.Equal((null, null, null), (m_MonsterWork.onRecovery, m_MonsterWork.onEfficacyFailed, m_MonsterWork.onEscape));
    }

    /// <summary>
    /// The bounds are rounded as whole points: an expected 1 allows exactly 1. The blows must also
    /// differ among themselves, except below 20, where a twentieth is less than one point.
    /// </summary>
    private static void AssertAround(float expected, Blow[] blows)
    {
        Assert.All(blows, blow => Assert.InRange(blow.Damage, MathF.Round(expected * 0.95f), MathF.Round(expected * 1.05f)));
        Assert.True(expected < 20 || blows.Select(static blow => blow.Damage).Distinct().Count() > 1);
    }

    /// <summary>
    /// Calculates fifty blows against m_Monster without dealing them, so they all meet it in the
    /// same condition. Without a player of its own, a test strikes with m_Player and the attack
    /// type set on it last.
    /// </summary>
    private Blow[] Strike(float collisionRate, PlayerUnit? player = null, bool isTouched = true) =>
    [
        .. Enumerable.Range(0, 50).Select(number =>
        {
            (player ?? m_Player).CalculateAttack(
                out int accuracy, out _, out int damage, out DamageType type, out AttributeType attribute, out _, out _, out bool critical, m_Monster, isTouched, collisionRate);
            return new Blow(accuracy, damage, type, attribute, critical);
        }),
    ];

    private (string Action, int Accuracy) Shoot(out float damage)
    {
        // GetShot goes first: it settles which command is used, and CalculateAttack then gives the
        // accuracy and damage of that one.
        m_Monster.GetShot(out string action, out _);
        m_Monster.CalculateAttack(out _, out int accuracy, out int value, out _, out _, out _, m_Player);
        damage = value;
        return (action, accuracy);
    }

    private sealed record Blow(int Accuracy, int Damage, DamageType Type, AttributeType Attribute, bool Critical);
}
