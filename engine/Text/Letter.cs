namespace Engine;

/// <summary>A character of a laid-out text; those of tags show nothing and take no room.</summary>
internal struct Letter
{
    public Glyph Glyph;

    /// <summary>What it was read from; zero for tags and the second half of a pair.</summary>
    public int Character;

    /// <summary>From the start of its line.</summary>
    public float X;

    public float Width;
    public float Size;
    public LetterStyle Style;

    /// <summary>Of a tag around it.</summary>
    public Color? Color;
}
