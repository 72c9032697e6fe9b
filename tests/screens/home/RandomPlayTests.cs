using Engine;
using Xunit;

namespace Tests;

/// <summary>Hands the game to somebody who touches anything at any time.</summary>
public sealed class RandomPlayTests() : LongPlayTest("open a block,,guardian,,,30\nopen a block,,gift box,,,20\nmonster,,on an open block,,,80"), IBrowser
{
    /// <summary>Whatever somebody does, nothing fails and there is a way on. ACTIONS says how many; SEED finds a failure again.</summary>
    [Fact]
    public void NothingFailsAndThereIsAlwaysAWayOn()
    {
        Host.Devices.HasMishaps = true;
        Host.Devices.Browser = this;
        PlayAtRandom(ReadLength("ACTIONS", 200), ReadLength("SEED", 1), static () => { });
    }

    bool IBrowser.Open(string url) => true;
}
