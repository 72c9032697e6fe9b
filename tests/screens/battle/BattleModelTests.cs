using App.Work;
using Engine;
using Xunit;
using Model = App.Sequence.Battle.Model;

namespace Tests;

public sealed class BattleModelTests : GameStateTest
{
    /// <summary>Nobody reports such a fight, so the servers don't know what the boss has done to the player.</summary>
    [Fact]
    public void WhatABossLeavesWhenHeRunsAwayIsAskedForAnew()
    {
        PlayerWork player = new("p", "はる");
        player.SetParameter(ParameterType.MaxHp, 60);
        player.CalculateEfficacyAndParameter();
        player.currentHp = 60;
        Model model = new GameObject("Fight").AddComponent<Model>();
        model.Setup("fight", "", "boss", true, player, new MonsterWork("boss", 1, MonsterSearchCategory.None), null, [], [], 0, default);
        player.SetAbnormal(AbnormalFlag.Dot, 30, 1, 0, 7, 0);
        Assert.True(model.playerUnit.CheckAbnormalChanged(out _, out _));

        State.GetUpdateRequest().abnormal = false;
        model.EscapeMonster(null);
        Assert.True(State.GetUpdateRequest().abnormal);
    }
}
