using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Glyphs drawn for the very pixel size in which they show, each on its first use.</summary>
internal sealed class GlyphAtlas
{
    /// <summary>Width of the stroke of friendly lettering, in sizes.</summary>
    private const float Stroke = 0.04f;
    private const float Slant = 0.2f;
    private const float LargestSize = 600;

    /// <summary>Small letters may stand between pixels, or their distances would look uneven.</summary>
    private const float SmallSize = 32;
    private const int Phases = 4;

    private readonly Dictionary<Key, GlyphImage> m_Images = [];
    private readonly SKPaint m_Paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White };
    private readonly SKFont m_Font = new() { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
    private byte[] m_Pixels = [];
    private int m_Generation;

    public Atlas Atlas { get; } = new(TextureFormat.Alpha);

    /// <summary>The picture of a letter whose origin stands at <paramref name="x"/>, which becomes the whole pixel that the picture counts from.</summary>
    public GlyphImage Find(in Letter letter, float pixelSize, ref float x)
    {
        pixelSize = MathF.Min(pixelSize, LargestSize);
        int phases = pixelSize < SmallSize && !LineBreaks.IsWide(letter.Character) ? Phases : 1;
        float snapped = MathF.Round(x * phases) / phases;
        x = MathF.Floor(snapped);
        Key key = new(letter.Glyph.Face, letter.Glyph.Id, letter.Style, (byte)((snapped - x) * Phases), (ushort)MathF.Round(pixelSize * 4));
        if (m_Generation != Atlas.Generation)
        {
            m_Generation = Atlas.Generation;
            m_Images.Clear();
        }

        return m_Images.TryGetValue(key, out GlyphImage image) ? image : Draw(key);
    }

    private GlyphImage Draw(Key key)
    {
        float size = key.Size / 4f;
        m_Font.Typeface = Fonts.Shared.Face(key.Face);
        m_Font.Size = size;
        using SKPath? path = m_Font.GetGlyphPath(key.Id);
        GlyphImage image = default;
        if (path is { IsEmpty: false })
        {
            bool isStroked = key.Style.HasFlag(LetterStyle.Stroked);
            float slant = key.Style.HasFlag(LetterStyle.Slanted) ? Slant : 0;

            // Paths run down, the atlas runs up.
            path.Transform(new SKMatrix(1, -slant, key.Phase / (float)Phases, 0, -1, 0, 0, 0, 1));
            SKRect bounds = path.TightBounds;
            float margin = isStroked ? size * Stroke / 2 : 0;
            int left = (int)MathF.Floor(bounds.Left - margin);
            int bottom = (int)MathF.Floor(bounds.Top - margin);
            int width = (int)MathF.Ceiling(bounds.Right + margin) - left;
            int height = (int)MathF.Ceiling(bounds.Bottom + margin) - bottom;
            m_Paint.Style = isStroked ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            m_Paint.StrokeWidth = size * Stroke;

            // One free pixel to the right and above keeps neighbours apart.
            ReadOnlySpan<byte> pixels = Rasterize(path, left, bottom, width + 1, height + 1);
            if (Atlas.TryAdd(width + 1, height + 1, pixels, out int x, out int y))
            {
                image = new GlyphImage(x, y, width, height, left, bottom);
            }
        }

        if (m_Generation != Atlas.Generation)
        {
            m_Generation = Atlas.Generation;
            m_Images.Clear();
        }

        m_Images[key] = image;
        return image;
    }

    private unsafe ReadOnlySpan<byte> Rasterize(SKPath path, int left, int bottom, int width, int height)
    {
        int length = width * height;
        if (m_Pixels.Length < length)
        {
            m_Pixels = new byte[length * 2];
        }

        Span<byte> pixels = m_Pixels.AsSpan(0, length);
        pixels.Clear();
        fixed (byte* first = pixels)
        {
            using SKSurface surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul), (nint)first, width);
            surface.Canvas.Translate(-left, -bottom);
            surface.Canvas.DrawPath(path, m_Paint);
        }

        return pixels;
    }

    [StructLayout(LayoutKind.Auto)]
    private readonly record struct Key(byte Face, ushort Id, LetterStyle Style, byte Phase, ushort Size);
}
