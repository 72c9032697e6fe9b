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
