using System.Collections.Generic;
using System.Linq;
using App.Sequence.Battle;
using App.Work;
using Xunit;

namespace Tests;

/// <summary>Whole fights, stroke by stroke, against the real server.</summary>
public sealed class WholeFightTests : FightTest
{
    private const int Fights = 4;

    /// <summary>The first one is against whom the server sends, the others against his like: luck plays a large part in one alone.</summary>
    [Fact]
    public void AnEvenFightIsWonForAboutAThirdOfTheHp()
    {
        BeginFight();
        MonsterWork monster = Model.monsterWork;
        Assert.Equal(Model.playerWork.lv, monster.data.battleLv);
        (int exp, int gold) = (Model.playerWork.lvExp, Game.gold);
        List<float> left = [Fight()];
        Assert.Equal((exp + monster.data.exp, gold + monster.data.gold), (Game.playerWork!.lvExp, Game.gold));
        while (left.Count < Fights)
        {
            PracticeFight.Begin(monster.monsterId);
            WaitForFight();
            left.Add(Fight());
        }

        Assert.True(left.Average() is > 0.45f and < 0.9f, string.Join(", ", left));
        Assert.Empty(Errors);
    }

    private static GameWork Game => GameWork.instance!;

    /// <returns>The share of the player's HP that was left.</returns>
    private float Fight()
    {
        PlayerUnit player = Model.playerUnit;
        FightUntil(static () => Stage.result != Result.None);
        Assert.Equal(Result.Win, Stage.result);
        WaitForMap();
        return player.currentHp / (float)player.maxHp;
    }
}
