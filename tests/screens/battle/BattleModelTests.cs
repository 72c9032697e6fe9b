/*
 * Checks that a boss who runs away makes the game ask again for the player's state and
 * abnormalities, whether the player is left with a new abnormality or with none.
 */
using App.Work;
using Engine;
using Xunit;
using Model = App.Sequence.Battle.Model;

namespace Tests;

public sealed class BattleModelTests : GameStateTest
{
    /// <summary>Nobody reports such a fight, so the servers don't know what it has done to the player, and what he has used in it.</summary>
    [Theory]
    [InlineData(AbnormalFlag.Dot)]
    [InlineData(AbnormalFlag.None)]
    public void WhatABossLeavesWhenHeRunsAwayIsAskedForAnew(AbnormalFlag state)
    {
        PlayerWork player = new("p", "はる");
        player.SetParameter(ParameterType.MaxHp, 60);
        player.CalculateEfficacyAndParameter();
        player.currentHp = 60;
        player.SetAbnormal(AbnormalFlag.Sleep, 0, 1, 0, 8, 0);
        Model model = new GameObject("Fight").AddComponent<Model>();
        model.Setup("fight", "", "boss", true, player, new MonsterWork("boss", 1, MonsterSearchCategory.None), null, [], [], 0, default);
        // The model was set up with a sleeping player, so taking the sleep away is a change even
        // in the case of None.
        player.abnormalWork.Clear();
        if (state != AbnormalFlag.None)
        {
            player.SetAbnormal(state, 30, 1, 0, 7, 0);
        }

        Assert.True(model.playerUnit.CheckAbnormalChanged(out _, out _));

        GameWork.UpdateRequest request = State.GetUpdateRequest();
        // Both are put out first, so that EscapeMonster must be what sets them.
        request.abnormal = request.player = false;
        model.EscapeMonster(null);
        Assert.Equal((true, true), (request.abnormal, request.player));
    }
}
