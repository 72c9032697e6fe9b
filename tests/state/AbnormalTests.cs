/*
 * Checks how a Fighter's abnormalWork takes on, replaces and loses states. The constructor loads
 * two hand-made records with their texts, and the tests change the state through the fighter and
 * read it back through Work. Two flag sets matter throughout: flag is what holds now, prevFlag is
 * what has just ended, and the latter lasts until ClearPrev or Clear.
 */
using App.UI;
using App.Work;
using Engine;
using MasterData;
using Xunit;

namespace Tests;

public sealed class AbnormalTests : EngineTest
{
    private readonly Fighter m_Actor = new();

    public AbnormalTests()
    {
        // Record 2 has only a name, so switching to it shows which texts are replaced. Text 20
        // belongs to no record: the caller passes it as the start text.
        HandMadeTables.Load(
            Host,
            new Abnormal
            {
                AbnormalRecord =
                {
                    new abnormalRecord { Id = 1, SpriteIndex = 102, NameTextId = 10, RecoveryTextId = 11, ResultTextId = 12 },
                    new abnormalRecord { Id = 2, SpriteIndex = 101, NameTextId = 13 },
                },
            },
            new DenormalizedText { DenormalizedTextRecord = { Text(10, "眠り"), Text(11, "目が覚めた"), Text(12, "眠っている"), Text(13, "毒"), Text(20, "眠った") } });
        new GameObject("Texts").AddComponent<LocalizeManager>();
    }

    private AbnormalWork Work => m_Actor.abnormalWork;

    [Fact]
    public void ANewStateTakesThePlaceOfTheOldOne()
    {
        // In order: flag, value, record id, start text id, data id and coefficient. The icon and
        // the other texts come from the record.
        m_Actor.SetAbnormal(AbnormalFlag.Sleep, 0, 1, 20, 7, 0f);
        Assert.Equal(("眠り", "眠った", "目が覚めた", "眠っている", 102), (Work.name, Work.startText, Work.recoveryText, Work.resultText, Work.iconType));

        m_Actor.SetAbnormal(AbnormalFlag.Dot, 30, 2, 0, 8, 0.5f);
        Assert.Equal((AbnormalFlag.Dot, 30, 0.5f, 8, 101), (Work.flag, Work.value, Work.coefficient, Work.dataId, Work.iconType));
        // A start text id of 0 leaves the earlier start text standing.
        Assert.Equal(("毒", "眠った"), (Work.name, Work.startText));
        Assert.True(Work.ReleaseTrigger(AbnormalFlag.Sleep));

        Work.ClearPrev();
        Assert.False(Work.ReleaseTrigger(AbnormalFlag.Sleep));
    }

    [Fact]
    public void WhoHasJustWokenUpIsNotPutToSleepAgain()
    {
        Set(AbnormalFlag.Sleep);
        // Sleep may be set again while it still holds; only its removal bars it.
        Set(AbnormalFlag.Sleep | AbnormalFlag.Dot);
        Assert.Equal(AbnormalFlag.Sleep | AbnormalFlag.Dot, Work.flag);

        Assert.True(Work.Remove(AbnormalFlag.Sleep));
        // The call still returns true, but Sleep is dropped because it is in prevFlag, so Dot
        // remains. In the next call only Sleep is filtered out, and Silence replaces Dot.
        Set(AbnormalFlag.Sleep);
        Assert.Equal(AbnormalFlag.Dot, Work.flag);

        Set(AbnormalFlag.Sleep | AbnormalFlag.Silence);
        Assert.Equal(AbnormalFlag.Silence, Work.flag);

        Work.ClearPrev();
        Set(AbnormalFlag.Sleep);
        Assert.Equal(AbnormalFlag.Sleep, Work.flag);
    }

    [Fact]
    public void EndingAStateZeroesItsEffectAndKeepsItsTexts()
    {
        m_Actor.SetAbnormal(AbnormalFlag.Sleep, 5, 1, 20, 7, 1f);
        Work.SetTime(1000, 60);
        Work.ClearPrev();

        // Silence isn't held, so nothing changes and nothing is noted as ended.
        m_Actor.ResetAbnormal(AbnormalFlag.Silence, 0, 0f);
        Assert.Equal((AbnormalFlag.Sleep, AbnormalFlag.None, 5), (Work.flag, Work.prevFlag, Work.value));

        m_Actor.ResetAbnormal(AbnormalFlag.All, 0, 0f);
        Assert.Equal((AbnormalFlag.None, AbnormalFlag.Sleep), (Work.flag, Work.prevFlag));
        Assert.Equal((0, 0f, 0, 0), (Work.value, Work.coefficient, Work.dataId, Work.iconType));

        // Clear empties prevFlag but leaves the times and texts as they were.
        Work.Clear();
        Assert.Equal((AbnormalFlag.None, 1000, 60, "眠り", true), (Work.prevFlag, Work.appliedTime, Work.expireTime, Work.name, Work.isOverride));
    }

    [Fact]
    public void AStateThatTheMasterDataLacksChangesNothing()
    {
        Set(AbnormalFlag.Dot);
        // There is no record 99. The result is true all the same, so it doesn't tell whether the
        // state was taken on.
        Assert.True(m_Actor.SetAbnormal(AbnormalFlag.Sleep, 1, 99, 0, 1, 0f));
        Assert.Equal(AbnormalFlag.Dot, Work.flag);
    }

    private static denormalizedTextRecord Text(int id, string text) => new() { Id = id, TextJa = text };

    /// <summary>
    /// Uses record 1 whatever the flag, since these tests look at flags alone.
    /// </summary>
    private void Set(AbnormalFlag flag) => Assert.True(m_Actor.SetAbnormal(flag, 0, 1, 0, 0, 0f));
}
