/*
 * Checks what MonsterWork takes from a master data record and how it behaves without one. The
 * constructor loads a single monster with Id 1, whose action slots are deliberately uneven. One
 * test reads its totals, actions and display values, the other asks for Id 99, which has no
 * record.
 */
using System.Linq;
using App.Work;
using MasterData;
using Xunit;

namespace Tests;

public sealed class MonsterTests : EngineTest
{
    public MonsterTests()
    {
        HandMadeTables.Load(Host, new MonsterData
        {
            MonsterDataRecord =
            {
                new monsterDataRecord
                {
                    Id = 1, PrefabId = 1234, Category = 2, BattleEnable = true, MaxHp = 300, Attack = 20, Defence = 10, AbnormalSilence = 40, AttrFire = -15, AttrWind = 5,
                    NormalAtkActId = 1, NormalAtkId = 500, ActionId1 = 2, CommandId1 = 501, CommandId2 = 502, ActionId3 = 3, ActionId4 = 1, CommandId4 = 504,
                },
            },
        });
    }

    [Fact]
    public void AMonsterTakesItsStrengthAndActionsFromItsRecord()
    {
        MonsterWork monster = new("a", 1, MonsterSearchCategory.Guardian);

        Assert.Equal((300, 0, 20, 10), (Total(ParameterType.MaxHp), Total(ParameterType.MaxMp), Total(ParameterType.Attack), Total(ParameterType.Defence)));
        Assert.Equal(40, monster.GetAbnormalDefenceTotal(AbnormalType.Silence));
        // The record's attribute values count for defence only, and may be negative; the attack
        // total for fire stays 0.
        Assert.Equal((-15, 5, 0), (monster.GetAttributeDefenceTotal(AttributeType.Fire), monster.GetAttributeDefenceTotal(AttributeType.Wind), monster.GetAttributeAttackTotal(AttributeType.Fire)));
        // Needs both an action and a command: slot 2 lacks the action and slot 3 the command, so
        // both are dropped while the order is kept. Action number 1 gives a name without suffix, 2
        // gives SKILL_2.
        Assert.Equal([("ATTACK", 500), ("SKILL_2", 501), ("SKILL", 504)], monster.aiParameterList.Select(action => (action.actionId, action.commandId)));
        Assert.Equal(("MonIcon_000001234", (int)MonsterDataCategory.Boss, true), (monster.textureName, monster.dataCategory, monster.battleEnabled));

        int Total(ParameterType type) => monster.GetParameterTotal(type);
    }

    [Fact]
    public void AnUnknownMonsterCanStillBeShown()
    {
        MonsterWork monster = new("a", 99, MonsterSearchCategory.None);

        Assert.Equal((99, 0, 0), (monster.monsterId, monster.GetParameterTotal(ParameterType.MaxHp), monster.aiParameterList.Count));
        // The two monsters differ in master data id and still compare equal, so that id takes no
        // part in equality.
        Assert.Equal(new MonsterWork("a", 1, MonsterSearchCategory.None), monster);
    }
}
