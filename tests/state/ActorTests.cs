/*
 * Checks the arithmetic of a Fighter's parameters, which needs no engine host. Base values,
 * buffers and overrides are set separately, and CalculateAll combines them into the totals that
 * the getters return. Buffers add up and are removed by id; of overrides with the same flags only
 * the latest counts, and its id is needed to undo it. Coefficients go in as differences from 1 and
 * come back with the 1 added.
 */
using App.Work;
using Xunit;

namespace Tests;

public sealed class ActorTests
{
    private readonly Fighter m_Actor = new();

    /// <summary>
    /// The total is (value + buffer) * (1 + coefficient): (100 + 10) * 1.2 = 132. Halves go to the
    /// even number, so 12.5 gives 12 and 13.5 gives 14. A total may be negative, 10 * -0.5 = -5,
    /// and one too large for an int stops at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 0.2f, 132)]
    [InlineData(25, 0, -0.5f, 12)]
    [InlineData(27, 0, -0.5f, 14)]
    [InlineData(10, 0, -1.5f, -5)]
    [InlineData(int.MaxValue, int.MaxValue, 1f, int.MaxValue)]
    public void ATotalIsBaseAndBuffersTimesTheirCoefficient(int value, int bufferValue, float coefficient, int expected)
    {
        m_Actor.SetParameter(ParameterType.Attack, value);
        m_Actor.SetAbnormalDefence(AbnormalType.Sleep, value);
        m_Actor.SetAttributeAttack(AttributeType.Fire, value);
        m_Actor.SetAttributeDefence(AttributeType.Wind, value);
        m_Actor.AddParameterBuffer(ParameterFlag.Attack, bufferValue, coefficient);
        m_Actor.AddAbnormalDefenceBuffer(AbnormalFlag.Sleep, bufferValue, coefficient);
        m_Actor.AddAttributeAttackBuffer(AttributeFlag.Fire, bufferValue, coefficient);
        m_Actor.AddAttributeDefenceBuffer(AttributeFlag.Wind, bufferValue, coefficient);
        // Setting values doesn't touch the totals; they stay 0 until CalculateAll.
        Assert.Equal(0, m_Actor.GetParameterTotal(ParameterType.Attack));

        m_Actor.CalculateAll();

        Assert.Equal(expected, m_Actor.GetParameterTotal(ParameterType.Attack));
        Assert.Equal(expected, m_Actor.GetAbnormalDefenceTotal(AbnormalType.Sleep));
        Assert.Equal(expected, m_Actor.GetAttributeAttackTotal(AttributeType.Fire));
        Assert.Equal(expected, m_Actor.GetAttributeDefenceTotal(AttributeType.Wind));
        Assert.Equal(0, m_Actor.GetParameterTotal(ParameterType.Defence));
    }

    [Fact]
    public void AnOverrideReachesOnlyTheTotalsOfTheGauges()
    {
        m_Actor.SetParameter(ParameterType.MaxHp, 200);
        m_Actor.SetParameter(ParameterType.Attack, 50);
        m_Actor.AddParameterBuffer(ParameterFlag.MaxHp, 0, 0.1f);
        m_Actor.AddParameterBuffer(ParameterFlag.MaxHp, 0, 0.1f);
        Override(ParameterFlag.MaxHp, -0.5f);
        Override(ParameterFlag.Attack, 1f);
        m_Actor.CalculateAll();

        // The override joins the sum of the coefficients and doesn't multiply the result: 200 * (1
        // + 0.1 + 0.1 - 0.5) = 140, and 240 without it. Attack isn't a gauge, so its total stays
        // 50 although its override can be read back as 2.
        Assert.Equal(140, m_Actor.GetParameterTotal(ParameterType.MaxHp));
        Assert.Equal(240, m_Actor.GetParameterTotalWithoutOverride(ParameterType.MaxHp));
        Assert.Equal(50, m_Actor.GetParameterTotal(ParameterType.Attack));
        Assert.Equal(2f, m_Actor.GetParameterOverrideCoefficient(ParameterFlag.Attack));

        // Removes the override with the negative coefficient and keeps the positive one.
        m_Actor.ClearDemeritEfficacyOverride();
        Assert.False(m_Actor.ContainsParameterOverride(ParameterFlag.MaxHp));
        Assert.True(m_Actor.ContainsParameterOverride(ParameterFlag.Attack));
    }

    [Fact]
    public void ABufferCountsForEachOfItsFlags()
    {
        m_Actor.AddParameterBuffer(ParameterFlag.Attack, 5, 0.1f);
        // The one buffer counts in full for both flags: Attack has 5 + 3 = 8 and 1 + 0.1 + 0.2 =
        // 1.3, Defence has 3.
        int both = m_Actor.AddParameterBuffer(ParameterFlag.Attack | ParameterFlag.Defence, 3, 0.2f);

        Assert.Equal((8, 3, 0), (Value(ParameterFlag.Attack), Value(ParameterFlag.Defence), Value(ParameterFlag.Magic)));
        Assert.Equal(1.3f, m_Actor.GetParameterBufferCoefficient(ParameterFlag.Attack), 6);
        Assert.Equal(1f, m_Actor.GetParameterBufferCoefficient(ParameterFlag.Magic));

        m_Actor.RemoveParameterBuffer(both);
        // Removing an id a second time must do nothing, above all not take the other Attack buffer
        // away.
        m_Actor.RemoveParameterBuffer(both);
        Assert.Equal((5, 0), (Value(ParameterFlag.Attack), Value(ParameterFlag.Defence)));

        m_Actor.ClearEfficacyBuffer();
        // Clearing doesn't restart the ids, so an id kept from before can't match a newer buffer.
        Assert.Equal(both + 1, m_Actor.AddParameterBuffer(ParameterFlag.Attack, 1, 0f));

        int Value(ParameterFlag flag) => m_Actor.GetParameterBufferValue(flag);
    }

    [Fact]
    public void TheLatestOverrideOfExactlyTheSameFlagsWins()
    {
        int first = Override(ParameterFlag.Attack, 0.1f);
        int second = Override(ParameterFlag.Attack, 0.3f);
        Override(ParameterFlag.Defence | ParameterFlag.Magic, 0.5f);
        // An override for two flags together isn't found under one of them.
        Assert.False(m_Actor.ContainsParameterOverride(ParameterFlag.Defence));

        // The first id is out of date, so the call leaves the second override in force. Resetting
        // the second gives 1, not 1.1: the first doesn't come back.
        m_Actor.ResetParameterOverride(ParameterFlag.Attack, first);
        Assert.Equal(1.3f, m_Actor.GetParameterOverrideCoefficient(ParameterFlag.Attack));

        m_Actor.ResetParameterOverride(ParameterFlag.Attack, second);
        Assert.Equal(1f, m_Actor.GetParameterOverrideCoefficient(ParameterFlag.Attack));

        // Also after that, whoever holds an earlier one can't undo a later one.
        Override(ParameterFlag.Attack, 0.2f);
        m_Actor.ResetParameterOverride(ParameterFlag.Attack, first);
        Assert.Equal(1.2f, m_Actor.GetParameterOverrideCoefficient(ParameterFlag.Attack));
    }

    [Fact]
    public void TheDebuggingTextTellsWhatATotalIsMadeOf()
    {
        m_Actor.SetParameter(ParameterType.Attack, 100);
        m_Actor.AddParameterBuffer(ParameterFlag.Attack, 10, 0.5f);

        string[] lines = m_Actor.MakeWorkString(text => text.Append("end")).Split(System.Environment.NewLine);

        // One line for each value, in five groups, and a last one for what the callback appends.
        // Attack is the fourth line, and its total is right although CalculateAll wasn't called
        // here.
        Assert.Equal(4 + 5 + 4 + 12 + 12 + 1, lines.Length);
        Assert.Equal("Attack : 165 = ( 100 + 10 ) * 1.5", lines[3]);
        Assert.Equal("end", lines[^1]);
    }

    /// <summary>
    /// Returns the id that ResetParameterOverride asks for. Only the coefficient is of interest, so
    /// the other arguments are zero or empty.
    /// </summary>
    private int Override(ParameterFlag flag, float coefficient) =>
        m_Actor.SetParameterOverride(flag, 0, coefficient, 0, 0, 0, string.Empty, string.Empty);
}
