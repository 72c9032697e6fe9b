using App.Field;
using App.General;
using App.Sequence.Battle;
using App.Work;
using Xunit;

namespace Tests;

/// <summary>A rank's boss, against whom the player fights on after a restart: another figure stands in for him.</summary>
public sealed class CutOffBossTests() : FightTest("open a block,,square metres a rank point,1,,\nopen a block,,guardian,,,0")
{
    [Fact]
    public void HisFallTakesBothOffTheMapAndOpensTheRank()
    {
        StartGame("English");
        StepToFreeMap();
        OpenBlocksUntil(static () => Boss is not null);
        GameWork.instance!.SetBattleInformation("", Boss!.monsterUniqId, Boss.location, false, true);
        bool isStarted = false;
        GameWorkUpdater.BattleStart(() => isStarted = true, null);
        StepUntil(() => isStarted);
        (int monster, int rank) = (Boss.monsterId, GameWork.instance.playerWork!.rank);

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
        Assert.Equal(monster, Model.monsterWork.monsterId);
        Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
        FightUntil(static () => Stage.result == Result.Win);
        StepUntil(() => Screen == "Home");
        Assert.DoesNotContain(GameWork.instance!.monsterWorkDictionary.Values, met => met.monsterId == monster);
        Assert.NotEqual(monster, Boss?.monsterId);
        Assert.True(GameWork.instance.playerWork!.rank > rank);
        Assert.Empty(Errors);
    }

    private static RankBossMonsterSortWork? Boss => RankBossMonsterEncounter.instance?.rankBossMonsterSortWork;
}
