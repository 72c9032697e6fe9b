/*
 * Draws the logo and the loading screen in both languages and checks single points of the
 * pictures, then checks that a hundred screen changes leave the count on the graphics card as it
 * was. Before a checked picture is drawn, outstanding sprites are finished and two more frames
 * run, so that the result doesn't hang on how fast the sprites were made.
 */
using System.Linq;
using App.General;
using App.Network;
using App.Sequence.Loading;
using Engine;
using Engine.Native;
using Fwk.Graphics;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>Draws the first screens as the player sees them; the pictures under artifacts/ are for people to look at.</summary>
public sealed class StartLookTests : WindowTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheLogo(string language)
    {
        GameStart.Run(Host, language);
        Step(30);
        Host.Sprites.Finish();
        Step(2);
        Picture logo = Draw($"logo-{language}");

        Assert.True(HasInk(logo, 0.93f), "The logo's buttons can't be read.");
        Color paper = Page.Read("#F7F3E8");
        Assert.Equal(paper, logo[5, 5]);
        // The corner must be bare paper and this point must not, so a screen that stayed empty
        // fails.
        Assert.NotEqual(paper, logo[logo.Width / 4, logo.Height / 2]);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheLoadingScreenHalfWayThrough(string language)
    {
        using FakeServer server = new() { Respond = static _ => null };
        NetworkConfig.Server = server.Address;
        GameStart.Run(Host, language);
        Step(2);
        SequenceManager.instance!.RequestChange("Loading", false);
        Step(60);
        Draw($"loading-begin-{language}");

        View view = UIRoot.instance!.FindRoot(UIRoot.Main)!.GetComponentInChildren<View>()!;
        view.SetLoadingAnimation(false);
        view.ShowMessage("SYSTEM_DOWNLOAD");
        view.SetLoading(212, 342);
        Step(30);
        Host.Sprites.Finish();
        Step(2);
        Picture picture = Draw($"loading-{language}");
        // With 212 of 342 loaded, about 62 percent, the point a quarter of the way across must
        // already have the color of progress.
        Assert.Equal(Page.Read("#4FB58A"), picture[picture.Width / 4, (int)(picture.Height * 0.142f)]);
    }

    [Fact]
    public void ScreensLeaveNothingOnTheGraphicsCard()
    {
        Resize(90, 160);
        GameStart.Run(Host);
        // What the two screens load once and keep is on the card after these changes, so only
        // growth per change can alter the later count.
        ChangeScreens(10);
        int before = CountOnCard();

        ChangeScreens(100);
        Assert.Equal(before, CountOnCard());
        // An even count ends with a request for the logo; being there shows that the changes kept
        // up with the requests.
        Assert.Equal("Logo", SequenceManager.instance!.sequenceName);
    }

    private void ChangeScreens(int count)
    {
        for (int i = 0; i < count; i++)
        {
            SequenceManager.instance!.RequestChange(i % 2 == 0 ? "BGMSelection" : "Logo", false);

            // Enough for the way there and some frames of the screen itself.
            for (int frame = 0; frame < 8; frame++)
            {
                // Eight frames of 0.3 make 2.4 seconds of game time for each change.
                Host.Step(0.3f);
            }
        }

        // Pictures that are still drawn would reach the card only later.
        Host.Sprites.Finish();
        Host.Step(0);
        Host.Step(0);
        Window.Graphics.Background.Finish();
    }

    /// <summary>Whether dark letters stand anywhere in the line that far down the screen.</summary>
    private static bool HasInk(Picture picture, float down)
    {
        // Rows count from the bottom: 0.93 down a picture 1000 high is about row 70.
        int y = (int)(picture.Height * (1 - down));
        // One index runs over 20 rows from y upwards: at a width of 90, 95 is column 5 of the
        // second row.
        return Enumerable.Range(0, picture.Width * 20).Any(i => picture[i % picture.Width, y + (i / picture.Width)] is { R: < 0.2f, G: < 0.25f });
    }
}
