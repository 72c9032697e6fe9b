using System;
using SkiaSharp;

namespace Engine.Native;

/// <summary>Pixels read back from the graphics card: premultiplied, four bytes each, rows from the bottom up.</summary>
public sealed record Picture(int Width, int Height, byte[] Pixels)
{
    /// <summary>The colour at a place, counted from the lower left.</summary>
    public Color this[int x, int y]
    {
        get
        {
            ReadOnlySpan<byte> pixel = Pixels.AsSpan(((y * Width) + x) * 4, 4);
            return new Color(pixel[0] / 255f, pixel[1] / 255f, pixel[2] / 255f, pixel[3] / 255f);
        }
    }

    /// <summary>Writes a PNG, and the folders above it.</summary>
    public void Save(string path) => AtomicFile.Write(path, ToPng());

    /// <summary>The content of a PNG file.</summary>
    /// <param name="isOpaque">Without transparency: the colours as they would show on black.</param>
    public byte[] ToPng(bool isOpaque = false)
    {
        using SKBitmap bitmap = new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, isOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul));
        Span<byte> flipped = bitmap.GetPixelSpan();
        int row = Width * 4;
        for (int y = 0; y < Height; y++)
        {
            Pixels.AsSpan(y * row, row).CopyTo(flipped[((Height - 1 - y) * row)..]);
        }

        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
