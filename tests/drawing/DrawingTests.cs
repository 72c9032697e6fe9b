using Engine;
using Engine.Native;
using Xunit;

namespace Tests;

public sealed class DrawingTests : WindowTest
{
    [Fact]
    public void ACameraFillsThePlayAreaWithItsBackground()
    {
        new GameObject("Camera").AddComponent<Camera>().Background = new Color(1, 0, 0);

        Picture picture = Draw("background");

        Assert.Equal((540, 960), (picture.Width, picture.Height));
        Assert.Equal(new Color(1, 0, 0), picture[270, 480]);
    }
}
