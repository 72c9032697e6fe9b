using App.Sequence.Viewer.MonsterViewer;
using Xunit;

namespace Tests;

public sealed class ModelNumbersTests
{
    [Theory]
    [InlineData(new[] { 3001, 3002, 5001, 5003 }, 3002, 1, 5001)]  // family 4 is missing, and 5 has no second one
    [InlineData(new[] { 3001, 3002, 5001, 5003 }, 5003, 1, 3001)]
    [InlineData(new[] { 3001, 3002, 5001, 5003 }, 3001, -1, 5001)]
    [InlineData(new[] { 3001, 3004, 5001, 5002 }, 3004, 1, 3004)]  // the next would be beyond the last number
    [InlineData(new[] { 3002 }, 3002, -1, 3002)]
    public void TheNextFamilyIsFound(int[] numbers, int current, int way, int expected) =>
        Assert.Equal(expected, ModelNumbers.FindFamily(numbers, current, way));
}
