using System;
using System.IO;
using SkiaSharp;

namespace Engine;

/// <summary>Reads pictures such as PNG and JPEG files. Can run on any thread.</summary>
public static class ImageFile
{
    /// <exception cref="InvalidDataException">It is no picture.</exception>
    public static Texture Read(byte[] content)
    {
        using SKCodec? codec = SKCodec.Create(new MemoryStream(content));
        if (codec is null)
        {
            throw new InvalidDataException("This is no picture.");
        }

        SKImageInfo info = new(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        byte[] pixels = new byte[info.BytesSize];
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

        Texture texture = new(info.Width, info.Height);
        for (int y = 0; y < info.Height; y++)
        {
            texture.SetPixels(0, info.Height - 1 - y, info.Width, 1, pixels.AsSpan(y * info.RowBytes, info.RowBytes));
        }

        return texture;
    }
}
