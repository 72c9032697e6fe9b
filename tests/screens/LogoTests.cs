using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class LogoTests : GameTest
{
    [Fact]
    public void ATapSkipsTheLogoAndAButtonLeadsBack()
    {
        StartGame();
        WaitFor("Logo");
        Step(20);
        Host.Tap("Page");
        WaitFor("ButtonBack");
        Assert.Equal("Loading", SequenceManager.instance!.sequenceName);

        Step(20);
        Host.Tap("ButtonBack");
        WaitFor("ButtonInquiry");
        Assert.Equal("Logo", SequenceManager.instance!.sequenceName);
        Assert.Empty(Errors);
    }
}
