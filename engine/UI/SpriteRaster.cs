using System;
using System.IO;
using System.Numerics;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>Draws vector files into pixels. Apart from the rest, so that a warm cache never loads the library for it.</summary>
internal static class SpriteRaster
{
    /// <summary>
    /// Premultiplied pixels, rows from the bottom up, with one more pixel on each side that repeats the edge,
    /// so that what lies beside it in the atlas never shows.
    /// </summary>
    /// <param name="source">The file.</param>
    /// <param name="width">Pixels, without those at the sides.</param>
    /// <param name="height">The same.</param>
    /// <param name="over">Part of another drawing that covers it all, in the same colour.</param>
    public static unsafe byte[] Draw(SpriteSource source, int width, int height, (string Path, Vector4? Part)? over = null)
    {
        int row = (width + 2) * 4;
        byte[] pixels = new byte[row * (height + 2)];
        fixed (byte* inner = &pixels[row + 4])
        {
            using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)inner, row);
            Draw(surface.Canvas, source, null, width, height);
            if (over is { } other)
            {
                Draw(surface.Canvas, source with { Path = other.Path }, other.Part, width, height);
            }
        }

        RepeatEdges(pixels, row, height);
        return pixels;
    }

    /// <summary>Shows that a drawing is missing or broken.</summary>
    public static byte[] DrawStandIn(int width, int height)
    {
        byte[] pixels = new byte[(width + 2) * (height + 2) * 4];
        int square = Math.Max(1, width / 6);
        for (int i = 0; i < pixels.Length; i += 4)
        {
            int x = i / 4 % (width + 2);
            int y = i / 4 / (width + 2);
            bool isDark = ((x / square) + (y / square)) % 2 == 0;
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (isDark ? (byte)40 : (byte)255, 0, isDark ? (byte)40 : (byte)255, 255);
        }

        return pixels;
    }

    private static void Draw(SKCanvas canvas, SpriteSource source, Vector4? part, int width, int height)
    {
        using SKSvg svg = new();
        string drawing = File.ReadAllText(source.Path).Replace("currentColor", source.Color, StringComparison.Ordinal);
        SKPicture picture = svg.FromSvg(drawing) ?? throw new InvalidDataException("The drawing is empty.");
        SKRect bounds = part is { } seen ? SKRect.Create(seen.X, seen.Y, seen.Z, seen.W) : picture.CullRect;
        using SKAutoCanvasRestore restore = new(canvas);
        canvas.Translate(0, height);
        canvas.Scale(width / bounds.Width, -height / bounds.Height);
        canvas.Translate(-bounds.Left, -bounds.Top);
        canvas.DrawPicture(picture);
    }

    private static void RepeatEdges(Span<byte> pixels, int row, int height)
    {
        for (int y = 1; y <= height; y++)
        {
            Span<byte> line = pixels.Slice(y * row, row);
            line.Slice(4, 4).CopyTo(line);
            line.Slice(row - 8, 4).CopyTo(line[(row - 4)..]);
        }

        pixels.Slice(row, row).CopyTo(pixels);
        pixels.Slice(height * row, row).CopyTo(pixels[((height + 1) * row)..]);
    }
}
