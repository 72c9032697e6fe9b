/*
 * Checks what a fight shows around its fighters: the names of hit effects and sounds, the effects
 * that stay while a state such as sleep lasts, and the timing of the shield. The tests are
 * independent of one another. The first holds names against the tables and the content, the second
 * loads the effects and watches objects come and go in the scene, and the third drives a shield by
 * hand with fixed time steps.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The effects and sounds of a fight, called by what they mean.</summary>
public sealed class BattleEffectTests : LifeTest
{
    [Fact]
    public void EachKindOfBlowHasEffectsAndASoundThatExist()
    {
        Database data = MasterTables.Load(Host);
        List<string> effects = [];
        foreach (AttributeType type in Enum.GetValues<AttributeType>().Except([AttributeType.Unattribute]))
        {
            effects.AddRange([EffectWork.GetEffectNameOfMonsterDamage(type), EffectWork.GetEffectNameOfPlayerDamage(type), EffectWork.GetEffectNameOfPlayerCriticalDamage(type)]);
            Assert.NotNull(data.GetSound(SoundWork.GetSoundNameOfPlayerDamage(type)));
        }

        // Three names go in per attribute, so 33 is what eleven attributes give when no two of
        // them share a name.
        Assert.Equal(33, effects.Distinct().Count());
        Assert.All(effects, name => Assert.True(Host.Content.Contains<GameObject>("Prefabs/Effects/" + name), name));
        // The two names are joined so that text in either one fails the comparison.
        Assert.Equal("", EffectWork.GetEffectNameOfPlayerDamage(AttributeType.Unattribute) + SoundWork.GetSoundNameOfMonsterDamage(AttributeType.Unattribute));
    }

    /// <summary>All are loaded ahead; a missing one would be told.</summary>
    [Fact]
    public void WhatHasHoldOfAFighterShowsUntilItLetsGo()
    {
        List<string> warnings = [];
        // Heard from before the load, so early warnings count too; let go before the assertion, so
        // a failure there leaves no handler on the static event.
        Log.Written += Hear;
        EffectWork.Load([]);
        StepUntil(static () => EffectWork.ready);
        Step(200);
        Log.Written -= Hear;
        Assert.Empty(warnings);

        EffectWork work = new();
        Transform head = new GameObject("Head").Transform;
        work.CreateEffectOfAbnormal(AbnormalFlag.Sleep, 0, null);
        work.CreateEffectOfAbnormal(AbnormalFlag.Sleep, 1, head);
        Assert.Equal(work.layerOfScreenEffect, GameObject.Find("510200101(Clone)")!.Layer);
        Assert.Equal("510200102(Clone)", head.GetChild(0).Name);

        // Two at once have no effect of their own.
        work.CreateEffectOfAbnormal(AbnormalFlag.Sleep | AbnormalFlag.Dot, 1, head);
        // Ten seconds in tenths, enough for the sleep effect on the head to fade after the
        // combined flags replaced it.
        for (int i = 0; i < 100; i++)
        {
            Host.Step(0.1f);
        }

        Assert.Equal(0, head.ChildCount);
        work.DestroyEffectOfAbnormal(true);
        Step();
        Assert.Null(GameObject.Find("510200101(Clone)"));
        Assert.Empty(Errors);

        void Hear(LogEntry entry)
        {
            if (entry.Level == LogLevel.Warning)
            {
                warnings.Add(entry.Message);
            }
        }
    }

    [Fact]
    public void AShieldIsUpForItsTimeAndRaisedAgainOnlyAfterwards()
    {
        List<string> told = [];
        GuardEffectWork guard = new() { onStart = () => told.Add("up"), onFinish = () => told.Add("down"), position = Vector3.One };
        // Stopping a shield that was never raised must tell nothing: the list begins with "up".
        guard.Stop();
        guard.Play(1);
        guard.Update(0.6f);
        // Asked again at 0.6 of its one second, the shield adds no second "up". After 1.8 seconds
        // in sum it is down and can be raised anew.
        guard.Play(1);
        guard.Update(0.6f);
        guard.Update(0.6f);
        Assert.False(guard.active);
        guard.Play(1);
        guard.Update(0.6f);
        guard.Stop();
        Assert.Equal(["up", "down", "up", "down"], told);
    }
}
