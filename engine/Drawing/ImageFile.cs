using System;
using System.IO;
using System.Runtime.InteropServices;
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

        // Photos of many phones have more, and can be read at half their size.
        SKSizeI size = codec.GetScaledDimensions((long)codec.Info.Width * codec.Info.Height > MaxPixels ? 0.5f : 1);
        SKImageInfo info = new(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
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
        return codec.EncodedOrigin == SKEncodedOrigin.TopLeft ? new Texture(info.Width, info.Height, pixels) : TurnUpright(pixels, FindTurn(codec.EncodedOrigin, info), info.Width);
    }

    /// <summary>The file of a picture without holes, in any size.</summary>
    /// <param name="picture">Its pixels are read while this runs.</param>
    /// <param name="width">Of the file's picture.</param>
    /// <param name="height">Of the file's picture.</param>
    /// <param name="quality">Up to 100.</param>
    public static byte[] ToJpeg(Texture picture, int width, int height, int quality) => Write(picture, width, height, SKEncodedImageFormat.Jpeg, quality);

    /// <summary>The file of a picture in another size.</summary>
    public static byte[] ToPng(Texture picture, int width, int height) => Write(picture, width, height, SKEncodedImageFormat.Png, 100);

    /// <summary>A phone writes a photo as its sensor lay, and with it how it was held.</summary>
    private static SensorTurn FindTurn(SKEncodedOrigin origin, SKImageInfo info)
    {
        (DeviceOrientation orientation, bool isMirrored) = origin switch
        {
            SKEncodedOrigin.TopRight => (DeviceOrientation.LandscapeLeft, true),
            SKEncodedOrigin.BottomRight => (DeviceOrientation.LandscapeRight, false),
            SKEncodedOrigin.BottomLeft => (DeviceOrientation.LandscapeRight, true),
            SKEncodedOrigin.LeftTop => (DeviceOrientation.PortraitUpsideDown, true),
            SKEncodedOrigin.RightTop => (DeviceOrientation.Portrait, false),
            SKEncodedOrigin.RightBottom => (DeviceOrientation.Portrait, true),
            SKEncodedOrigin.LeftBottom => (DeviceOrientation.PortraitUpsideDown, false),
            _ => (DeviceOrientation.LandscapeLeft, false),
        };
        return new SensorTurn(orientation, isMirrored, info.Width, info.Height);
    }

    private static Texture TurnUpright(byte[] pixels, SensorTurn turn, int width)
    {
        byte[] upright = GC.AllocateUninitializedArray<byte>(pixels.Length);
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(pixels.AsSpan());
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(upright.AsSpan());
        for (int i = 0; i < from.Length; i++)
        {
            (int x, int y) = turn.Place(i % width, i / width);
            to[(y * turn.Width) + x] = from[i];
        }

        return new Texture(turn.Width, turn.Height, upright);
    }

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
