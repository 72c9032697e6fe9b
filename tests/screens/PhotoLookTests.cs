/*
 * Photographs the figure once as the mode opens and once sideways, and draws the live view, the
 * finished photos and the post panel. ShowShot does one round, and between the two rounds the
 * first photos are given up by way of the back button and its question. The only measured check is
 * on the figure's size and place in the game's own picture.
 */
using System.Linq;
using App.Sequence.AugmentedRealityMode;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Draws the photo mode; the pictures under artifacts/ are for people to look at.</summary>
public sealed class PhotoLookTests : ScreenLookTest
{
    [Theory]
    [InlineData("Japanese")]
    [InlineData("English")]
    public void TheFigureStandsInTheStreetHoweverThePhoneIsHeld(string language) => Open("AugmentedRealityMode", language, false, () =>
    {
        ShowShot("");
        PlayUnseen(() =>
        {
            Host.Tap("BackButton");
            StepUntil(() => GameObject.Find("YesButton") is not null);
            Step(20);
            Host.Tap("YesButton");
            Step(30);
            Host.Hit(Key.C);
            Step(60);
        });
        ShowShot("-sideways");
        // Opened directly with both finished photos, so no social service is needed for this
        // picture.
        Host.FindShown("View").GetComponent<View>()!.post.Open([GetPhoto("Plain"), GetPhoto("Deep")]);
        Show("photo-post", "PostPanel");
    });

    private void ShowShot(string hold)
    {
        Show("photo-live" + hold);
        // Checked before the shutter is tapped, while the live view is still there.
        AssertFigureIsWhole();
        Host.Tap("Shutter");
        StepUntil(() => GameObject.Find("SaveButton")?.GetComponent<Selectable>() is { IsInteractable: true });
        Show("photo-panel" + hold);
    }

    /// <summary>From head to foot in the picture, in its middle, and large enough to be known.</summary>
    private static void AssertFigureIsWhole()
    {
        const int Width = 90;
        const int Height = 160;
        byte[] game = PhotosComposer.RenderGame(Width, Height);
        // Four bytes a pixel, the fourth being alpha: what isn't fully transparent belongs to the
        // figure. Index 185 is column 185 % 90 = 5 in row 185 / 90 = 2, counted from the bottom.
        int[] seen = [.. Enumerable.Range(0, Width * Height).Where(i => game[(i * 4) + 3] > 0)];
        // Between 720 and 4800 of the 14400 pixels.
        Assert.InRange(seen.Length, Width * Height / 20, Width * Height / 3);
        (int left, int right) = (seen.Min(i => i % Width), seen.Max(i => i % Width));
        (int bottom, int top) = (seen.Min(i => i / Width), seen.Max(i => i / Width));
        Assert.True(left > 0 && right < Width - 1 && bottom > 0 && top < Height - 1, $"The figure reaches from {left}, {bottom} to {right}, {top}.");
        Assert.InRange((left + right) / 2, Width / 3, Width * 2 / 3);
    }

    private Texture GetPhoto(string name) => Host.FindShown(name + "/Picture").GetComponent<RawImage>()!.Texture!;
}
