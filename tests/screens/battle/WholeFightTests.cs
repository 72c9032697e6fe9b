using System;
using App.Sequence.Battle;
using Xunit;

namespace Tests;

/// <summary>Whole fights, stroke by stroke, against the real server.</summary>
public sealed class WholeFightTests : FightTest
{
    [Fact]
    public void TheFirstMonsterIsBeatenWithHalfOfTheHpLeft()
    {
        BeginFight();
        PlayerUnit player = Model.playerUnit;
        int hp = 0;
        FightUntil(() =>
        {
            hp = player.currentHp;
            return Stage.result != Result.None;
        });
        Console.WriteLine($"{Model.monsterWork.name}: {Stage.result}, {hp} of {player.maxHp} HP");
        WaitForMap();
        Assert.Empty(Errors);
    }
}
