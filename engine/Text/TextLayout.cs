using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Places the letters of a text. Used again and again without allocating; drawing, measuring and the cursor all read it.</summary>
internal sealed class TextLayout
{
    /// <summary>Lines of the interface's font stand this many sizes apart.</summary>
    private const float LineHeight = 1.45f;

    /// <summary>A letter's middle above its baseline, in sizes.</summary>
    private const float Middle = 0.36f;

    /// <summary>Keeps a width that was measured from breaking the very line it was measured for.</summary>
    private const float Tolerance = 0.01f;

    private readonly List<float> m_Sizes = [];
    private readonly List<Color?> m_Colors = [];
    private Letter[] m_Letters = [];
    private TextLine[] m_Lines = new TextLine[1];
    private int m_Length;
    private int m_LineCount;

    /// <summary>One for each character of the text, tags included.</summary>
    public ReadOnlySpan<Letter> Letters => m_Letters.AsSpan(0, m_Length);

    public ReadOnlySpan<TextLine> Lines => m_Lines.AsSpan(0, m_LineCount);

    /// <summary>The widest line if nothing but line feeds broke any.</summary>
    public float UnbrokenWidth { get; private set; }

    public float Height { get; private set; }

    /// <summary>Lays a text out in a rectangle of that size; a width of zero breaks no line.</summary>
    public void Build(ReadOnlySpan<char> text, in TextSettings settings, Vector2 size)
    {
        ReadLetters(text, settings);
        BreakLines(settings, settings.IsWrapped && size.X > 0 ? size.X + Tolerance : float.PositiveInfinity);
        Align(settings.Align, size);
    }

    /// <summary>From the beginning of one character to that of another, or to the end, on a line that nothing breaks.</summary>
    public float GetWidth(int from, int to) => GetStart(to) - GetStart(from);

    private float GetStart(int index) => index < m_Length ? m_Letters[index].X : UnbrokenWidth;

    private void ReadLetters(ReadOnlySpan<char> text, in TextSettings settings)
    {
        if (m_Letters.Length < text.Length)
        {
            m_Letters = new Letter[Math.Max(text.Length, m_Letters.Length * 2)];
        }

        m_Length = text.Length;
        m_Sizes.Clear();
        m_Colors.Clear();
        Fonts fonts = Fonts.Shared;
        Letter now = new() { Size = settings.Size, Style = settings.Style };
        float width = 0;
        UnbrokenWidth = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (settings.IsRich && text[i] == '<' && RichText.TryRead(text[i..], out RichTag tag))
            {
                Apply(tag, ref now, settings);
                m_Letters.AsSpan(i, tag.Length).Clear();
                i += tag.Length - 1;
                continue;
            }

            Rune.DecodeFromUtf16(text[i..], out Rune character, out int length);
            ref Letter letter = ref m_Letters[i];
            letter = now;
            letter.Character = character.Value;
            letter.Glyph = fonts.Find(character.Value);
            letter.Width = letter.Glyph.Advance * now.Size;
            width = character.Value == '\n' ? 0 : width + letter.Width;
            UnbrokenWidth = MathF.Max(UnbrokenWidth, width);
            if (length == 2)
            {
                m_Letters[++i] = default;
            }
        }
    }

    private void Apply(in RichTag tag, ref Letter now, in TextSettings settings)
    {
        switch (tag.Kind)
        {
            case RichTagKind.Bold:
                now.Style = tag.Closes ? now.Style & ~LetterStyle.Stroked | (settings.Style & LetterStyle.Stroked) : now.Style | LetterStyle.Stroked;
                break;
            case RichTagKind.Slanted:
                now.Style = tag.Closes ? now.Style & ~LetterStyle.Slanted | (settings.Style & LetterStyle.Slanted) : now.Style | LetterStyle.Slanted;
                break;
            case RichTagKind.Size:
                now.Size = Step(m_Sizes, tag.Closes, now.Size, tag.Size ?? now.Size);
                break;
            case RichTagKind.Color:
                now.Color = Step(m_Colors, tag.Closes, now.Color, tag.Color ?? now.Color);
                break;
        }
    }

    /// <summary>Into a tag, or back to what held before it.</summary>
    private static T Step<T>(List<T> outer, bool closes, T now, T inside)
    {
        if (!closes)
        {
            outer.Add(now);
            return inside;
        }

        if (outer.Count == 0)
        {
            return now;
        }

        T before = outer[^1];
        outer.RemoveAt(outer.Count - 1);
        return before;
    }

    private void BreakLines(in TextSettings settings, float room)
    {
        m_LineCount = 0;
        Height = 0;
        int start = 0;
        int breakAt = 0;
        int wordAt = 0;
        float wordX = 0;
        int before = 0;
        float x = 0;
        for (int i = 0; i < m_Length; i++)
        {
            ref Letter letter = ref m_Letters[i];
            if (letter.Character == 0)
            {
                letter.X = x;
                continue;
            }

            if (before != 0 && LineBreaks.IsAllowed(before, letter.Character))
            {
                breakAt = i;
                (wordAt, wordX) = LineBreaks.IsBetweenWords(before, letter.Character) ? (i, x) : (wordAt, wordX);
            }

            if (x + letter.Width > room && before != 0 && letter.Character is not (' ' or '\n'))
            {
                // Words stay whole unless half the line would be empty. One that alone is wider than a line breaks anywhere.
                breakAt = wordAt > start && wordX > room / 2 ? wordAt : breakAt;
                i = breakAt > start ? breakAt : i;
                EndLine(start, i, settings);
                start = breakAt = i;
                x = before = 0;
                i--;
                continue;
            }

            letter.X = x;
            x += letter.Width;
            before = letter.Character;
            if (letter.Character == '\n')
            {
                EndLine(start, i + 1, settings);
                start = breakAt = i + 1;
                x = before = 0;
            }
        }

        EndLine(start, m_Length, settings);
    }

    private void EndLine(int start, int end, in TextSettings settings)
    {
        float size = 0;
        float width = 0;
        for (int i = start; i < end; i++)
        {
            ref readonly Letter letter = ref m_Letters[i];
            size = MathF.Max(size, letter.Size);
            if (letter.Character is not (0 or ' ' or '\n'))
            {
                width = letter.X + letter.Width;
            }
        }

        if (m_LineCount == m_Lines.Length)
        {
            Array.Resize(ref m_Lines, m_LineCount * 2);
        }

        size = size == 0 ? settings.Size : size;
        float height = size * LineHeight * settings.LineSpacing;
        m_Lines[m_LineCount++] = new TextLine(start, end, 0, width, -Height, height, -Height - (height / 2) - (size * Middle));
        Height += height;
    }

    private void Align(Alignment align, Vector2 size)
    {
        float across = align.GetShare(0);
        float down = align.GetShare(1);
        float shift = -(size.Y - Height) * down;
        for (int i = 0; i < m_LineCount; i++)
        {
            ref TextLine line = ref m_Lines[i];
            line = line with { Left = (size.X - line.Width) * across, Top = line.Top + shift, Baseline = line.Baseline + shift };
        }
    }
}
