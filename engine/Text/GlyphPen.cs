using System;
using System.Threading.Tasks;
using SkiaSharp;

namespace Engine;

/// <summary>Draws single glyphs into pixels.</summary>
internal sealed class GlyphPen
{
    /// <summary>Parts of a pixel by which a glyph may be shifted.</summary>
    public const int Phases = 4;

    /// <summary>Parts of a pixel in which sizes count.</summary>
    public const int SizeSteps = 4;

    /// <summary>Width of the stroke of friendly lettering, in sizes.</summary>
    private const float Stroke = 0.04f;
    private const float Slant = 0.2f;

    private readonly SKPaint m_Paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Color = SKColors.White };
    private readonly SKFont m_Font = new() { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
    private static Task? s_WarmUp;

    private byte[] m_Pixels = [];

    /// <summary>Loads the fonts and all that drawing needs on another thread, so that the first text finds them ready.</summary>
    public static Task WarmUp() => s_WarmUp ??= Task.Run(static () =>
    {
        Glyph glyph = Fonts.Shared.FindMainGlyph('あ');
        new GlyphPen().Draw(new GlyphKey(glyph.Face, glyph.Id, LetterStyle.Stroked, 0, 20 * SizeSteps), out _);
    });

    /// <summary>Coverage, one byte a pixel, rows from the bottom up; one free pixel all around keeps what lies beside it out of its edges.</summary>
    /// <param name="key">What to draw.</param>
    /// <param name="image">Its size without the free pixels, and where it stands from the glyph's origin.</param>
    public ReadOnlySpan<byte> Draw(in GlyphKey key, out GlyphImage image)
    {
        image = default;
        float size = key.Size / (float)SizeSteps;
        m_Font.Typeface = Fonts.Shared.Face(key.Face);
        m_Font.Size = size;
        using SKPath? path = m_Font.GetGlyphPath(key.Id);
        if (path is null or { IsEmpty: true })
        {
            return default;
        }

        bool isStroked = (key.Style & LetterStyle.Stroked) != 0;
        float slant = (key.Style & LetterStyle.Slanted) != 0 ? Slant : 0;

        // Paths run down, the atlas runs up.
        path.Transform(new SKMatrix(1, -slant, key.Phase / (float)Phases, 0, -1, 0, 0, 0, 1));
        SKRect bounds = path.TightBounds;
        float margin = isStroked ? size * Stroke / 2 : 0;
        int left = (int)MathF.Floor(bounds.Left - margin);
        int bottom = (int)MathF.Floor(bounds.Top - margin);
        int width = (int)MathF.Ceiling(bounds.Right + margin) - left;
        int height = (int)MathF.Ceiling(bounds.Bottom + margin) - bottom;
        image = new GlyphImage(0, 0, width, height, left, bottom);
        m_Paint.Style = isStroked ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        m_Paint.StrokeWidth = size * Stroke;
        return Rasterize(path, left - 1, bottom - 1, width + 2, height + 2);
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
}
