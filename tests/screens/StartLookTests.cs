using App.General;
using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

/// <summary>Draws the first screens as the player sees them; the pictures under artifacts/ are for people to look at.</summary>
public sealed class StartLookTests : WindowTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheLogoAndTheEndScreen(string language)
    {
        GameStart.Run(Host, language);
        Step(30);
        Host.Sprites.Finish();
        Step(2);
        Picture logo = Draw($"logo-{language}");

        Host.Tap("Page");
        Step(60);
        Host.Sprites.Finish();
        Step(2);
        Picture end = Draw($"loading-{language}");

        Color paper = Page.Read("#F7F3E8");
        Assert.Equal(paper, logo[5, 5]);
        Assert.Equal(paper, end[5, 5]);
        Assert.NotEqual(paper, logo[logo.Width / 4, logo.Height / 2]);
        Assert.Empty(Errors);
    }
}
