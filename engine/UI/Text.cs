using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows text with rich-text tags, broken into lines by its rectangle.</summary>
public sealed class Text : Graphic
{
    private static readonly TextLayout s_Measuring = new();

    [Authored] private string m_Content = "";
    [Authored] private float m_Size = 32;
    [Authored] private float m_LeastSize;
    [Authored] private Alignment m_Align = Alignment.Center;
    [Authored] private float m_LineSpacing = 1;
    [Authored] private bool m_RichText = true;
    [Authored] private bool m_Wrap = true;
    [Authored] private bool m_Bold;
    [Authored] private bool m_Lettering;

    private readonly TextLayout m_Layout = new();
    private string? m_LaidOut;
    private TextSettings m_LaidOutSettings;
    private Vector2 m_LaidOutSize;
    private float m_FullWidth;

    public string Content { get => m_Content; set => Set(ref m_Content, value ?? ""); }

    /// <summary>Height of its letters in canvas units.</summary>
    public float Size { get => m_Size; set => Set(ref m_Size, value); }

    /// <summary>A line that is too long for the rectangle gets smaller letters, down to this size, before it is broken; 0 keeps the size.</summary>
    public float LeastSize { get => m_LeastSize; set => Set(ref m_LeastSize, value); }

    public Alignment Align { get => m_Align; set => Set(ref m_Align, value); }

    /// <summary>Tags such as color and size are read, not shown.</summary>
    public bool RichText { get => m_RichText; set => Set(ref m_RichText, value); }

    /// <summary>Lines that are too long for the rectangle go on in the next one.</summary>
    public bool Wrap { get => m_Wrap; set => Set(ref m_Wrap, value); }

    /// <summary>Letters with a round stroke of their own colour, as for titles, buttons and numbers.</summary>
    public bool Lettering { get => m_Lettering; set => Set(ref m_Lettering, value); }

    /// <summary>The width on one line and the height at its present width, by the same code that draws it.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            TextLayout layout = Layout;
            return new Vector2(m_FullWidth, layout.Height);
        }
    }

    /// <summary>The lines as they show.</summary>
    public ReadOnlySpan<TextLine> Lines => Layout.Lines;

    internal override int ExpectedRectangles => m_Content.Length + 4;

    internal override bool KeepsSize => true;

    private TextSettings Settings =>
        new(m_Size, m_LineSpacing, m_Align, m_RichText, m_Bold || m_Lettering ? LetterStyle.Stroked : LetterStyle.Plain, m_Wrap);

    private TextLayout Layout
    {
        get
        {
            Vector2 size = RectTransform.Rect.Size;
            TextSettings settings = Settings;
            if (!ReferenceEquals(m_LaidOut, m_Content) || m_LaidOutSize != size || m_LaidOutSettings != settings)
            {
                m_Layout.Build(m_Content, settings, size);
                m_FullWidth = m_Layout.UnbrokenWidth;
                if (m_LeastSize > 0 && m_FullWidth > size.X)
                {
                    // Whole sizes keep the number of different glyphs small.
                    float fitting = MathF.Floor(m_Size * size.X / m_FullWidth);
                    m_Layout.Build(m_Content, settings with { Size = Math.Clamp(fitting, MathF.Min(m_LeastSize, m_Size), m_Size) }, size);
                }

                (m_LaidOut, m_LaidOutSize, m_LaidOutSettings) = (m_Content, size, settings);
            }

            return m_Layout;
        }
    }

    /// <summary>How wide a string would be on one line with this text's settings.</summary>
    public float Measure(ReadOnlySpan<char> content) => MeasureLine(content).UnbrokenWidth;

    /// <summary>The upper left of the gap before a character, in this object's space, and the height of its line; for a cursor.</summary>
    public Vector2 GetCaret(int index, out float height)
    {
        TextLayout layout = Layout;
        index = Math.Clamp(index, 0, layout.Letters.Length);
        int at = 0;
        while (at < layout.Lines.Length - 1 && index >= layout.Lines[at].End)
        {
            at++;
        }

        TextLine line = layout.Lines[at];
        height = line.Height;
        float x = 0;
        if (index > line.Start)
        {
            ref readonly Letter before = ref layout.Letters[index - 1];
            x = before.X + before.Width;
        }

        Rect rect = RectTransform.Rect;
        return new Vector2(rect.X + line.Left + x, rect.YMax + line.Top);
    }

    /// <summary>The gap between characters that is nearest to a point in this object's space.</summary>
    public int FindIndex(Vector2 point)
    {
        TextLayout layout = Layout;
        Rect rect = RectTransform.Rect;
        int at = 0;
        while (at < layout.Lines.Length - 1 && point.Y < rect.YMax + layout.Lines[at + 1].Top)
        {
            at++;
        }

        TextLine line = layout.Lines[at];
        float x = point.X - rect.X - line.Left;
        int index = line.Start;
        while (index < line.End && layout.Letters[index].Character != '\n' && layout.Letters[index].X + (layout.Letters[index].Width / 2) < x)
        {
            index++;
        }

        return index;
    }

    /// <summary>A string on one line with this text's settings, until the next one is measured.</summary>
    internal TextLayout MeasureLine(ReadOnlySpan<char> content)
    {
        s_Measuring.Build(content, Settings with { IsWrapped = false }, Vector2.Zero);
        return s_Measuring;
    }

    protected override void OnPopulate(VertexHelper vertices)
    {
        TextLayout layout = Layout;
        GlyphAtlas glyphs = EngineHost.Current.Glyphs;
        Rect rect = RectTransform.Rect;
        float scale = vertices.PixelScale;

        // Effects count on a rectangle for every character, also for those of tags and line feeds.
        bool isForEffect = GetComponent<IMeshEffect>() is not null;
        foreach (TextLine line in layout.Lines)
        {
            float baseline = MathF.Round((rect.Height + line.Baseline) * scale);
            for (int i = line.Start; i < line.End; i++)
            {
                ref readonly Letter letter = ref layout.Letters[i];
                if (letter.Glyph.IsVisible)
                {
                    float x = (line.Left + letter.X) * scale;
                    GlyphImage image = glyphs.Find(letter, letter.Size * scale, ref x);
                    Vector2 place = rect.Min + (new Vector2(x + image.Left, baseline + image.Bottom) / scale);
                    vertices.AddGlyph(new Rect(place, new Vector2(image.Width, image.Height) / scale), letter.Color ?? Color, image);
                }
                else if (isForEffect)
                {
                    vertices.AddGlyph(default, default, default);
                }
            }
        }
    }

    private void Set<T>(ref T field, T value)
    {
        if (!System.Collections.Generic.EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            SetVerticesDirty();
            SetLayoutDirty();
        }
    }
}
