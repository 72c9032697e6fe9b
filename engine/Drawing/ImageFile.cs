using System;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>Reads pictures such as PNG and JPEG files. Can run on any thread.</summary>
public static class ImageFile
{
    /// <summary>More are an attack or a mistake.</summary>
    private const int MaxPixels = 4096 * 4096;

    /// <summary>The texture is ready to be drawn in any size, and can't be written to.</summary>
    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static Texture Read(byte[] content)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(content));
        if (codec is null)
        {
            throw new InvalidDataException("This is no picture.");
        }

        SKImageInfo info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if ((long)info.Width * info.Height > MaxPixels)
        {
            throw new InvalidDataException("The picture is too large.");
        }

        byte[] pixels = GC.AllocateUninitializedArray<byte>(info.BytesSize);
        unsafe
        {
            fixed (byte* first = pixels)
            {
                if (codec.GetPixels(info, (nint)first) != SKCodecResult.Success)
                {
                    throw new InvalidDataException("The picture is broken.");
                }
            }
        }

        TurnOver(pixels, info.RowBytes);
        return new Texture(info.Width, info.Height, pixels);
    }

    /// <summary>The file of a picture without holes.</summary>
    /// <param name="picture">Its pixels are read while this runs.</param>
    /// <param name="quality">Up to 100.</param>
    public static byte[] ToJpeg(Texture picture, int quality) => Write(picture, picture.Width, picture.Height, SKEncodedImageFormat.Jpeg, quality);

    /// <summary>The file of a picture in another size.</summary>
    public static byte[] ToPng(Texture picture, int width, int height) => Write(picture, width, height, SKEncodedImageFormat.Png, 100);

    private static byte[] Write(Texture picture, int width, int height, SKEncodedImageFormat format, int quality)
    {
        byte[] pixels = picture.Pixels.ToArray();
        TurnOver(pixels, picture.Width * 4);
        using SKImage whole = SKImage.FromPixelCopy(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), pixels);
        using SKBitmap scaled = new(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        whole.ScalePixels(scaled.PeekPixels(), new SKSamplingOptions(SKFilterMode.Linear));
        using SKData file = scaled.Encode(format, quality);
        return file.ToArray();
    }

    /// <summary>Makes the last row the first.</summary>
    private static void TurnOver(byte[] pixels, int row)
    {
        byte[] kept = new byte[row];
        for (int low = 0, high = pixels.Length - row; low < high; low += row, high -= row)
        {
            pixels.AsSpan(low, row).CopyTo(kept);
            pixels.AsSpan(high, row).CopyTo(pixels.AsSpan(low));
            kept.CopyTo(pixels, high);
        }
    }
}
