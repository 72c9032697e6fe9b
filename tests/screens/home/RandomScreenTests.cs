using Xunit;

namespace Tests;

/// <summary>Hands the screens behind the map, one after the other, to somebody who touches anything at any time.</summary>
public sealed class RandomScreenTests() : RandomHandTest(
    """
    open a block,,guardian,,,0
    open a block,,chest,,,100
    """)
{
    /// <summary>SCREENS="Quest ItemBox" picks some, ACTIONS says how many touches each gets, SEED finds a failure again. Whoever has found the way out to the map goes in again.</summary>
    [Fact]
    public void NothingFailsInAnyScreenAndThereIsAlwaysAWayOn()
    {
        Prosper();
        foreach (string screen in Screens)
        {
            PlayAtRandom(ReadLength("ACTIONS", 30), ReadLength("SEED", 1), _ => Enter(screen));
        }
    }
}
