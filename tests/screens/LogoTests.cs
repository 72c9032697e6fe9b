/*
 * Checks when the logo gives way to the loading screen: at a tap, after its time, or once a dialog
 * opened over it is closed. The tests wait for ButtonInquiry first, since by then the page can be
 * used.
 */
using App.Sequence.Logo;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

public sealed class LogoTests : GameTest
{
    private static string Screen => SequenceManager.instance!.sequenceName;

    [Fact]
    public void ATapSkipsTheLogo()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Host.Tap("Page");
        WaitFor("Stage");
        Assert.Equal("Loading", Screen);
        // The fade still catches touches here, so the tap that skipped the logo can't be followed
        // by one on the next screen.
        Assert.True(Fade.instance!.isRaycastTarget);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheLogoLeavesByItselfAfterItsTime()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        // About 25 steps of a tenth of a second, with the logo checked before each.
        for (float time = 0; time < 2.5f; time += 0.1f)
        {
            Assert.Equal("Logo", Screen);
            Host.Step(0.1f);
        }

        Step(60);
        Assert.Equal("Loading", Screen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADialogOpenedAtTheLastMomentStillHoldsTheLogo()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Step(10);
        // One step of five seconds uses up the logo's time at once; the handler is then called
        // directly, before another frame can change the screen.
        Host.Step(5);
        Host.FindShown("ButtonInquiry").GetComponentInParent<View>()!.OnClickInquiry();

        Step(60);
        Assert.Equal("Logo", Screen);
        Host.Hit(Key.Escape);
        Step(60);
        Assert.Equal("Loading", Screen);
    }

    [Fact]
    public void TheButtonsOpenTheirDialogsInsteadOfSkipping()
    {
        StartGame();
        WaitFor("ButtonInquiry");
        Step(10);

        // The logo waits as long as the page is open.
        Host.Tap("ButtonInquiry");
        WaitFor("CloseButton");
        Step(300);
        Host.Hit(Key.Escape);
        Step(30);
        Host.Tap("ButtonCacheClear");
        Step(5);

        Assert.Equal("Logo", Screen);
        Assert.Empty(Errors);
    }
}
