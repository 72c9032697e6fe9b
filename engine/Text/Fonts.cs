using System;
using System.Collections.Generic;
using SkiaSharp;

namespace Engine;

/// <summary>Knows for each character the font that draws it and its width: the interface's own Japanese font first, then whatever the system has.</summary>
internal sealed class Fonts
{
    private const int PageSize = 256;
    private const float MeasuredSize = 1000;

    private static readonly Lazy<Fonts> s_Shared = new(static () => new Fonts());
    private static readonly string[] s_Families = ["Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic UI", "Meiryo"];
    private static readonly string[] s_Languages = ["ja"];

    private readonly List<SKTypeface> m_Faces = [];
    private readonly List<SKFont> m_Measuring = [];
    private readonly Glyph?[]?[] m_Pages = new Glyph?[]?[0x110000 / PageSize];

    private Fonts()
    {
        Add(FindMain());
    }

    /// <summary>One for the process: fonts take long to open and never change. Only the main thread looks characters up.</summary>
    public static Fonts Shared => s_Shared.Value;

    public SKTypeface Face(int index) => m_Faces[index];

    public Glyph Find(int character)
    {
        ref Glyph?[]? page = ref m_Pages[character / PageSize];
        page ??= new Glyph?[PageSize];
        return page[character % PageSize] ??= Measure(character);
    }

    /// <summary>A character of the main font, on any thread.</summary>
    public Glyph FindMainGlyph(int character) => new(0, m_Measuring[0].GetGlyph(character), 1);

    private static SKTypeface FindMain()
    {
        foreach (string family in s_Families)
        {
            // A family that is missing silently gives another font, which may lack kanji.
            SKTypeface? face = SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold);
            if (face is not null && face.GetGlyphs("漢")[0] != 0)
            {
                return face;
            }
        }

        return SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, s_Languages, '漢') ?? SKTypeface.Default;
    }

    private int Add(SKTypeface face)
    {
        for (int i = 0; i < m_Faces.Count; i++)
        {
            if (m_Faces[i].PostScriptName == face.PostScriptName)
            {
                return i;
            }
        }

        m_Faces.Add(face);
        m_Measuring.Add(new SKFont(face, MeasuredSize) { LinearMetrics = true, Hinting = SKFontHinting.None });
        return m_Faces.Count - 1;
    }

    private Glyph Measure(int character)
    {
        if (character < ' ')
        {
            return default;
        }

        int face = 0;
        if (!m_Measuring[0].ContainsGlyph(character)
            && SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, s_Languages, character) is { } other)
        {
            face = Add(other);
        }

        // What no font has stays the main font's empty box; either way it is looked for only once.
        ReadOnlySpan<ushort> id = [m_Measuring[face].GetGlyph(character)];
        Span<float> width = [0];
        Span<SKRect> bounds = [default];
        m_Measuring[face].GetGlyphWidths(id, width, bounds, null);
        return new Glyph((byte)face, id[0], width[0] / MeasuredSize) { IsVisible = bounds[0].Width > 0 };
    }
}
