using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Glyphs drawn for the very pixel size in which they show, each on its first use.</summary>
internal sealed class GlyphAtlas
{
    private const float LargestSize = 600;

    /// <summary>Small letters may stand between pixels, or their distances would look uneven.</summary>
    private const float SmallSize = 32;

    private readonly Dictionary<GlyphKey, GlyphImage> m_Images = [];
    private GlyphPen? m_Pen;
    private int m_Generation;

    public Atlas Atlas { get; } = new(TextureFormat.Alpha);

    /// <summary>The picture of a letter whose origin stands at <paramref name="x"/>, which becomes the whole pixel that the picture counts from.</summary>
    public GlyphImage Find(in Letter letter, float pixelSize, ref float x)
    {
        pixelSize = MathF.Min(pixelSize, LargestSize);
        int phases = pixelSize < SmallSize && !LineBreaks.IsWide(letter.Character) ? GlyphPen.Phases : 1;
        float snapped = MathF.Round(x * phases) / phases;
        x = MathF.Floor(snapped);
        GlyphKey key = new(
            letter.Glyph.Face, letter.Glyph.Id, letter.Style, (byte)((snapped - x) * GlyphPen.Phases), (ushort)MathF.Round(pixelSize * GlyphPen.SizeSteps));
        ForgetOldGeneration();
        return m_Images.TryGetValue(key, out GlyphImage image) ? image : Draw(key);
    }

    private GlyphImage Draw(in GlyphKey key)
    {
        ReadOnlySpan<byte> pixels = (m_Pen ??= new GlyphPen()).Draw(key, out GlyphImage image);
        if (!pixels.IsEmpty)
        {
            image = Atlas.TryAdd(image.Width + 2, image.Height + 2, pixels, out int x, out int y) ? image with { X = x + 1, Y = y + 1 } : default;
        }

        ForgetOldGeneration();
        m_Images[key] = image;
        return image;
    }

    private void ForgetOldGeneration()
    {
        if (m_Generation != Atlas.Generation)
        {
            m_Generation = Atlas.Generation;
            m_Images.Clear();
        }
    }
}
