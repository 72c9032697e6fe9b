/*
 * Checks how the layout answers to the part of the screen free of cut-outs. MakeAll builds the
 * bounds, header and footer and lets one frame pass, so the safe area has to be set on
 * Host.Devices beforehand.
 */
using System.Numerics;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class SafeAreaTests : InterfaceTest
{
    [Fact]
    public void WithoutCutOutsNothingChanges()
    {
        (RectTransform bounds, RectTransform header, RectTransform footer) = MakeAll();
        Assert.Equal((Vector2.Zero, Vector2.One), (bounds.AnchorMin, bounds.AnchorMax));
        Assert.Equal((new Vector2(1080, 152), new Vector2(1080, 152)), (header.SizeDelta, footer.SizeDelta));
    }

    [Fact]
    public void TheLayoutKeepsClearOfCutOutsOnce()
    {
        Host.Devices.SafeArea = new CutOut(54, 432, 864);
        (RectTransform bounds, RectTransform header, RectTransform footer) = MakeAll();
        // A different area after the layout is done must change nothing: it is read once.
        Host.Devices.SafeArea = new CutOut(0, 1, 1);
        Step();

        // Of 540 by 960 pixels, 54 to 486 are free across, which gives 0.1 and 0.9, and 864 in
        // height, which gives 0.9. The 96 pixels missing at the top make 192 units for the header,
        // while the footer keeps its height.
        Assert.Equal((new Vector2(0.1f, 0), new Vector2(0.9f, 0.9f)), (bounds.AnchorMin, bounds.AnchorMax));

        // Half a pixel is a canvas unit.
        Assert.Equal((new Vector2(1080, 152 + 192), new Vector2(1080, 152)), (header.SizeDelta, footer.SizeDelta));
    }

    private (RectTransform Bounds, RectTransform Header, RectTransform Footer) MakeAll()
    {
        RectTransform bounds = Make("Bounds", 0, 0).With<SafeAreaBounds>();
        RectTransform header = Make("Header", 1080, 152).With<SafeAreaHeader>();
        RectTransform footer = Make("Footer", 1080, 152).With<SafeAreaFooter>();
        Step();
        return (bounds, header, footer);
    }

    private sealed record CutOut(int X, int Width, int Height) : ISafeArea;
}
