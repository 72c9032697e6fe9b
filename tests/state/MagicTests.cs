/*
 * Checks how MagicWork turns experience into learned ranks and levels. The constructor loads three
 * magics: Fire with two full ranks, Late which needs experience from the start, and Gap whose
 * ranks are not continuous. Each test then builds a MagicWork from a type and an amount of
 * experience and reads back what it reached.
 */
using System.Linq;
using App.Work;
using MasterData;
using Xunit;

namespace Tests;

public sealed class MagicTests : EngineTest
{
    private const int Fire = 10000501;
    private const int Late = 10000502;
    private const int Gap = 10000503;

    public MagicTests()
    {
        HandMadeTables.Load(
            Host,
            new PlayerMagic
            {
                PlayerMagicRecord =
                {
                    Level(1, Fire, 1, 1, 0), Level(2, Fire, 1, 2, 100), Level(3, Fire, 2, 1, 300), Level(4, Fire, 2, 2, 600),
                    Level(5, Late, 1, 1, 10),
                    Level(6, Gap, 1, 1, 0), Level(7, Gap, 3, 1, 0), Level(8, Gap, 4, 1, 0, command: 404),
                },
            },
            new Command { CommandRecord = { new commandRecord { Id = 1, MagicPower = 50, CommandType = 300 } } });
    }

    /// <summary>
    /// Thresholds are totals across ranks and count as reached when met exactly: 100 gives rank 1
    /// level 2, 350 passes 300 and gives rank 2 level 1. Rank 1 is at its top from 100 on, but
    /// mastery needs the last level of the last rank, at 600.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 1, false, false, false)]
    [InlineData(100, 1, 2, false, true, false)]
    [InlineData(350, 2, 1, false, true, false)]
    [InlineData(600, 2, 2, true, true, true)]
    [InlineData(int.MaxValue, 2, 2, true, true, true)]
    public void ExperienceDecidesWhatIsLearned(int exp, int rank, int level, bool isMaster, bool isFirstAtTop, bool isSecondAtTop)
    {
        MagicWork magic = new(Fire, exp, isNew: true);

        Assert.Equal((rank, level), (magic.GetMaxParameter()!.rank, magic.GetMaxParameter()!.lv));
        Assert.Equal((isMaster, isFirstAtTop, isSecondAtTop), (magic.isMaster, magic.IsMaxLevel(1), magic.IsMaxLevel(2)));
        // The highest parameter of all does not depend on experience, so it is rank 2 in the 99
        // case too.
        Assert.Equal((2, 50), (magic.GetMaxAllParameter()!.rank, magic.GetMaxAllParameter()!.magicPower));
        Assert.True(magic.GetParameter(1)!.isRecovery);
    }

    [Fact]
    public void WhatWasLearnedStaysLearned()
    {
        MagicWork magic = new(Fire, 350, isNew: false);
        magic.CalculateParameter(600);
        // With 0 experience rank 1 is worked out again as level 1, while rank 2, no longer
        // reached, keeps its level 2.
        magic.CalculateParameter(0);

        Assert.Equal((0, 1, 2), (magic.magicExp, magic.GetParameter(1)!.lv, magic.GetParameter(2)!.lv));
    }

    [Fact]
    public void MagicThatIsNotReachedOrNotKnownIsNotMastered()
    {
        // Late asks for 10 experience and gets 0; type 404 has no records, yet it can be
        // constructed.
        foreach (MagicWork magic in new[] { Late, 404 }.Select(type => new MagicWork(type, 0, isNew: false)))
        {
            Assert.Equal((false, false, false), (magic.isMaster, magic.IsMaxLevel(1), magic.Exist(1)));
            Assert.Null(magic.GetMaxParameter());
        }

        // Rank 3 costs nothing but rank 2 is missing, so the highest reached rank stays 1. Rank 4
        // has a record whose command 404 is unknown, and it does not count as existing.
        MagicWork gap = new(Gap, 0, isNew: false);
        Assert.Equal((1, true, false), (gap.GetMaxParameter()!.rank, gap.Exist(3), gap.Exist(4)));
    }

    private static playerMagicRecord Level(int id, int type, int rank, int level, int exp, int command = 1) =>
        new() { Id = id, Type = type, Rank = rank, Lv = level, Exp = exp, CommandId = command };
}
