/*
 * Pins the numbers that tie master data ids, enum types and flag bits together, calling the static
 * converters and constants directly without any game state.
 */
using App.Work;
using Xunit;

namespace Tests;

public sealed class ConversionTests
{
    /// <summary>
    /// 10000101 and an unknown id both give Unattribute, so only the returned bool tells them
    /// apart.
    /// </summary>
    [Theory]
    [InlineData(10000100, false, AttributeType.Unattribute)]
    [InlineData(10000101, true, AttributeType.Unattribute)]
    [InlineData(10000106, true, AttributeType.Fire)]
    [InlineData(10000112, true, AttributeType.Wind)]
    [InlineData(10000113, false, AttributeType.Unattribute)]
    public void MasterIdsBecomeAttributes(int defineId, bool known, AttributeType expected)
    {
        Assert.Equal(known, Convert.DefineId2AttributeType(out AttributeType type, defineId));
        Assert.Equal(expected, type);
    }

    /// <summary>
    /// Light is bit 7, and its id lies seven above that of Fire. Two flags at once have no id: the
    /// call returns false and writes -1.
    /// </summary>
    [Theory]
    [InlineData(MagicFlag.Fire, 10000501)]
    [InlineData(MagicFlag.Soil, 10000505)]
    [InlineData(MagicFlag.Light, 10000508)]
    [InlineData(MagicFlag.Fire | MagicFlag.Cold, -1)]
    public void OnlyASingleMagicHasAnId(MagicFlag flag, int expected)
    {
        Assert.Equal(expected > 0, Convert.MagicFlag2MagicTypeId(out int id, flag));
        Assert.Equal(expected, id);
    }

    [Fact]
    public void EveryTypeHasItsBit()
    {
        // The length of a type fixes its top bit: 12 attributes put Wind at 2048 and make All
        // 4095.
        Assert.Equal((6, 4, 12), (Constants.ParameterTypeLength, Constants.AbnormalTypeLength, Constants.AttributeTypeLength));
        Assert.Equal((32, 8, 2048, 128), ((int)ParameterFlag.MaxMp, (int)AbnormalFlag.Hallucination, (int)AttributeFlag.Wind, (int)MagicFlag.Light));
        Assert.Equal((15, 4095), ((int)AbnormalFlag.All, (int)AttributeFlag.All));
    }
}
