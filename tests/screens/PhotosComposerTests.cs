using System.Linq;
using App.Sequence.AugmentedRealityMode;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Lays the game's picture over a photo.</summary>
public sealed class PhotosComposerTests : EngineTest
{
    /// <summary>The game draws one pixel, at its lower left on the screen: it belongs into the corner of the photo that was there.</summary>
    [Theory]
    [InlineData(DeviceOrientation.Portrait, 2, 3, 0, 0)]
    [InlineData(DeviceOrientation.PortraitUpsideDown, 2, 3, 1, 2)]
    [InlineData(DeviceOrientation.LandscapeLeft, 3, 2, 2, 0)]
    [InlineData(DeviceOrientation.LandscapeRight, 3, 2, 0, 1)]
    public void TheGameLiesAsThePhoneWasHeld(DeviceOrientation orientation, int width, int height, int x, int y)
    {
        byte[] game = [255, 255, 255, 255, .. new byte[5 * 4]];
        Texture mixed = PhotosComposer.Mix(new byte[6 * 4], width, height, game, orientation, null);
        byte[][] pixels = [.. mixed.Pixels.ToArray().Chunk(4)];
        Assert.Equal([(y * width) + x], Enumerable.Range(0, pixels.Length).Where(i => pixels[i][0] > 0));
    }

    /// <summary>Through half a figure the street shows; with depth a little through a whole one, and only the street where something hides it.</summary>
    [Theory]
    [InlineData(255, -1, 200)]
    [InlineData(0, -1, 100)]
    [InlineData(255, 1, 180)]
    [InlineData(0, 1, 100)]
    [InlineData(255, 0, 100)]
    public void DepthDecidesWhatIsSeen(byte alpha, int depth, int expected)
    {
        byte color = (byte)(200 * alpha / 255);
        Texture? distance = depth < 0 ? null : new Texture(1, 1, [(byte)depth, 0, 0, 255]);
        Texture mixed = PhotosComposer.Mix([100, 100, 100, 255], 1, 1, [color, color, color, alpha], DeviceOrientation.Portrait, distance);
        Assert.Equal([(byte)expected, (byte)expected, (byte)expected, 255], mixed.Pixels.ToArray());
    }

    [Fact]
    public void ASmallPictureOfDepthIsStretchedSmoothly()
    {
        Texture depth = new(3, 1, [0, 0, 0, 255, 0, 0, 0, 255, 9, 0, 0, 255]);
        Assert.Equal([false, false, false, false, true, true], Enumerable.Range(0, 6).Select(i => PhotosComposer.IsOpen(depth, i / 6f, 0)));
    }
}
