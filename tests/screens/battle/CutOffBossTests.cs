/*
 * Checks that a fight against a rank's boss can be taken up again after the game restarts, and
 * that a win and the monster's escape both settle it. Each test first calls FightOnAfterRestart,
 * which begins the fight, restarts, and touches its way back into the battle. From then on Model
 * describes the figure that stands in for the boss. The tests then bring about an end, wait for
 * the map, and compare it with values read before.
 */
using App.Field;
using App.General;
using App.Network.Service.My;
using App.Sequence.Battle;
using App.Work;
using Xunit;

namespace Tests;

/// <summary>A rank's boss, against whom the player fights on after a restart: another figure stands in for him.</summary>
public sealed class CutOffBossTests() : FightTest("open a block,,square metres a rank point,1,,\nopen a block,,guardian,,,0")
{
    private static RankBossMonsterSortWork? Boss => RankBossMonsterEncounter.instance?.rankBossMonsterSortWork;

    [Fact]
    public void HisFallTakesBothOffTheMapAndOpensTheRank()
    {
        FightOnAfterRestart();
        (int monster, int rank) = (Model.monsterWork.monsterId, GameWork.instance!.playerWork!.rank);
        Model.monsterUnit.SetDamage(Model.monsterUnit.currentHp - 1);
        FightUntil(static () => Stage.result == Result.Win);
        StepUntil(() => Screen == "Home");
        // The comparison goes by monsterId and not by uniqId, so it notices the boss as well as
        // the figure that stood in for him.
        Assert.DoesNotContain(GameWork.instance.monsterWorkDictionary.Values, met => met.monsterId == monster);
        Assert.NotEqual(monster, Boss?.monsterId);
        Assert.True(GameWork.instance.playerWork!.rank > rank);
        Assert.Empty(Errors);
    }

    /// <summary>The servers would lead back into it, and forget what it has cost.</summary>
    [Fact]
    public void WhenHeRunsAwayTheFightIsOver()
    {
        FightOnAfterRestart();
        // One point of damage gives his health a cost that the last check can find again on the
        // map.
        Model.playerUnit.SetDamage(1);
        Model.monsterWork.onEscape!(0, 0);
        FightUntil(static () => Stage.result == Result.MonsterEscape);
        int hp = Model.playerUnit.currentHp;
        StepUntil(() => Screen == "Home");
        bool? isOpen = null;
        new MyRankBossBattles().Resume(fight => isOpen = fight is not null);
        StepUntil(() => isOpen is not null);
        Assert.False(isOpen);
        Assert.Equal(hp, GameWork.instance!.playerWork!.currentHp);
    }

    private void FightOnAfterRestart()
    {
        StartGame("English");
        StepToFreeMap();
        OpenBlocksUntil(static () => Boss is not null);
        GameWork.instance!.SetBattleInformation("", Boss!.monsterUniqId, Boss.location, false, true);
        bool isStarted = false;
        GameWorkUpdater.BattleStart(() => isStarted = true, null);
        StepUntil(() => isStarted);
        // Kept in a local, as Boss looks at the current encounter, and the check after the restart
        // needs the value from before it.
        int monster = Boss.monsterId;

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
    }
}
