using App.General;
using App.Sequence.Battle;
using App.Work;
using Xunit;

namespace Tests;

/// <summary>The game is closed in the middle of a fight, and started again.</summary>
public sealed class CutOffFightTests : FightTest
{
    private const int RevivalItem = 390000001;

    /// <summary>Lowers the opponent's attack for some turns.</summary>
    private const int Fear = 257000004;

    /// <summary>It goes on from its last continue, with what the player has done to the monster; what the monster had done to him is over.</summary>
    [Fact]
    public void ItGoesOnAsItWasLeft()
    {
        BeginFight(() =>
        {
            Gift.Give(RevivalItem, 1, StepUntil);
            bool isTold = false;
            GameWorkUpdater.GetRevivalItem(() => isTold = true);
            StepUntil(() => isTold);
        });
        (int monster, string block) = (Model.monsterWork.monsterId, Model.monsterWork.cityBlockUniqId);
        Model.monsterUnit.SetDamage(100);
        StepUntil(static () => IsAfraid(Model.monsterWork, Model.playerUnit) && IsAfraid(Model.playerWork, Model.monsterUnit));
        Model.playerUnit.SetDamage(Model.playerUnit.currentHp);
        FightUntil(static () => Stage.result == Result.Lose);
        int hp = Model.monsterUnit.currentHp;
        StepUntil(() =>
        {
            Step(5);
            return StartPlayer.IsWanted("YesButton");
        });
        Host.Tap("YesButton");
        StepUntil(static () => Model.playerUnit.isAlive);

        Restart();
        StartGame();
        StepUntil(() =>
        {
            if (Screen != "Battle")
            {
                StartPlayer.Touch(Host);
            }

            return PracticeFight.isReady;
        });
        Assert.Equal((monster, hp, Model.playerUnit.maxHp), (Model.monsterWork.monsterId, Model.monsterUnit.currentHp, Model.playerUnit.currentHp));
        Assert.Equal((0.8f, 1f), (GetAttack(Model.monsterWork), GetAttack(Model.playerWork)));
        FightUntil(static () => Stage.result == Result.Win);
        WaitForMap();
        Assert.DoesNotContain(GameWork.instance!.monsterWorkDictionary.Values, met => met.cityBlockUniqId == block || met.createType == MonsterWork.CreateType.BattleResume);
        Assert.Empty(Errors);
    }

    private static float GetAttack(ActorWork fighter) => fighter.GetParameterOverrideCoefficient(ParameterFlag.Attack);

    /// <summary>The spell doesn't always take hold.</summary>
    private static bool IsAfraid(ActorWork fighter, IUnit opponent)
    {
        if (GetAttack(fighter) == 1)
        {
            opponent.CalculateEfficacy(Fear, fighter);
        }

        return GetAttack(fighter) < 1;
    }
}
