using Engine;
using Xunit;

namespace Tests;

public sealed class SoundTests : EngineTest
{
    [Fact]
    public void Timing()
    {
        var clock = System.Diagnostics.Stopwatch.StartNew();
        foreach (string sheet in new[] { "System", "Common", "Battle", "Field" })
        {
            CueSheet cues = Host.Sound.LoadSheet(Host.Content.ReadFolder("Sounds/" + sheet));
            System.Console.WriteLine($"{sheet} {clock.ElapsedMilliseconds}");
        }
        Assert.Empty(Errors);
        var server = new Server.Downloads.SoundArchives(ContentFolder);
        System.Console.WriteLine($"{server.Version} {server.Find("pack3.cpk")!.Length} {clock.ElapsedMilliseconds}");
    }
}
