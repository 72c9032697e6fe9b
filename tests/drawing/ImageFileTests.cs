using System.Linq;
using Engine;
using SkiaSharp;
using Xunit;

namespace Tests;

public sealed class ImageFileTests
{
    /// <summary>Where the white quarter of a picture of 32 x 16 pixels comes to stand, which lies at the upper left in the file.</summary>
    [Theory]
    [InlineData(1, 32, 16, 0, 15)]
    [InlineData(2, 32, 16, 31, 15)]
    [InlineData(3, 32, 16, 31, 0)]
    [InlineData(4, 32, 16, 0, 0)]
    [InlineData(5, 16, 32, 0, 31)]
    [InlineData(6, 16, 32, 15, 31)]
    [InlineData(7, 16, 32, 15, 0)]
    [InlineData(8, 16, 32, 0, 0)]
    public void APhotoStandsUprightHoweverThePhoneWasHeld(byte origin, int width, int height, int x, int y)
    {
        Texture photo = ImageFile.Read(MakePhoto(32, 16, origin));
        Assert.Equal((width, height), (photo.Width, photo.Height));
        foreach ((int column, int row) in ((int, int)[])[(0, 0), (width - 1, 0), (0, height - 1), (width - 1, height - 1)])
        {
            Assert.Equal((column, row) == (x, y), photo.Pixels[((row * width) + column) * 4] > 200);
        }
    }

    [Fact]
    public void AVeryLargePhotoIsReadAtHalfItsSize()
    {
        Texture photo = ImageFile.Read(MakePhoto(5712, 4284, 6));
        Assert.Equal((2142, 2856), (photo.Width, photo.Height));
    }

    /// <summary>A JPEG file with the way in which its phone was held, as Exif numbers that.</summary>
    private static byte[] MakePhoto(int width, int height, byte origin)
    {
        using SKBitmap picture = new(width, height);
        using (SKCanvas canvas = new(picture))
        {
            canvas.Clear(SKColors.Black);
            canvas.DrawRect(0, 0, width / 2, height / 2, new SKPaint { Color = SKColors.White });
        }

        byte[] file = picture.Encode(SKEncodedImageFormat.Jpeg, 100).ToArray();
        byte[] held = [0xFF, 0xE1, 0, 34, .. "Exif\0\0II*\0"u8, 8, 0, 0, 0, 1, 0, 0x12, 1, 3, 0, 1, 0, 0, 0, origin, 0, 0, 0, 0, 0, 0, 0];
        return [.. file.Take(2), .. held, .. file.Skip(2)];
    }
}
