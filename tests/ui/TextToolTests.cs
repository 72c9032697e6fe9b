/*
 * Checks the small helpers around Text: clipping a name to its width, spreading letters, writing a
 * number when it changes, and showing a revision read from a file. Create gives a text of size 40
 * and a chosen width, so a Japanese letter is 40 wide. The spacing tests compare the letters' left
 * edges, taken by Places from the generated mesh, before and after the spacing is set.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

public sealed class TextToolTests : ContentTest
{
    /// <summary>
    /// The tail counts towards the width: at 4.5 letters, three and the one-letter tail fit, but
    /// four would need five. At widths of one or two letters the names here come back whole. The
    /// letter made of two chars is dropped as a whole.
    /// </summary>
    [Theory]
    [InlineData("けやき通り商店街", 8, "けやき通り商店街")]
    [InlineData("けやき通り商店街", 7, "けやき通り商…")]
    [InlineData("けやき通り商店街", 4.5f, "けやき…")]
    [InlineData("けやき通り商店街", 1, "けやき通り商店街")]
    [InlineData("けやき通り𠮷野", 6.95f, "けやき通り...", "...")]
    [InlineData("けやき", 2, "けやき")]
    [InlineData("", 2, "")]
    public void ANameIsClippedOnlyWhenItDoesNotFit(string name, float letters, string expected, string tail = "…")
    {
        Text text = Create("", letters * 40);
        Assert.Equal(expected, TextClip.ClipString(text, name, tail));
    }

    /// <summary>
    /// Expected are the shifts of each character, with a dot for one that shows nothing. Spacing 10
    /// at size 40 moves neighbours 4 apart, counted from the side the line is aligned to, and each
    /// line counts anew. Without rich text, tags count as letters: A at index 3 moves 12 and B at
    /// index 8 moves 32.
    /// </summary>
    [Theory]
    [InlineData(Alignment.Left, "ABC", true, "0 4 8")]
    [InlineData(Alignment.Center, "ABC", true, "-4 0 4")]
    [InlineData(Alignment.BottomRight, "ABC", true, "-8 -4 0")]
    [InlineData(Alignment.Left, "AB\nCD", true, "0 4 . 0 4")]
    [InlineData(Alignment.Right, "AB\nC", true, "-4 0 . 0")]
    [InlineData(Alignment.Center, "A<b>BC</b>", true, "-4 . . . 0 4 . . . .")]
    [InlineData(Alignment.Left, "<b>A</b>B", false, ". . . 12 . . . . 32")]
    [InlineData(Alignment.Left, "あいうえおかきくけこさし", true, "0 4 8 12 16 20 24 28 32 36 0 4")]
    [InlineData(Alignment.Right, "one two three four wide", true, null)]
    public void LettersSpreadAndLinesStayAligned(Alignment align, string content, bool isRich, string? expected)
    {
        Text text = Create(content, 400);
        text.Align = align;
        TextLetterSpacing effect = text.GameObject.AddComponent<TextLetterSpacing>().Author(("m_UseRichText", isRich));
        // Taken with the effect already attached, so that the difference comes from the spacing
        // alone.
        float[] before = Places(text);
        effect.spacing = 10;
        float[] after = Places(text);

        if (expected is not null)
        {
            Assert.Equal(expected, string.Join(' ', after.Select((place, i) => before[i] == 0 ? "." : MathF.Round(place - before[i]).ToString(CultureInfo.InvariantCulture))));
            return;
        }

        foreach (TextLine line in text.Lines)
        {
            // The space at which a line breaks belongs to that line, so the last visible letter is
            // looked for before it. In a right-aligned text that letter must not move.
            int last = line.Start + content[line.Start..line.End].TrimEnd().Length - 1;
            Assert.Equal(before[last], after[last], 0.01f);
        }
    }

    [Fact]
    public void ANumberIsWrittenOnlyWhenItHasChanged()
    {
        Text text = Create("?", 400);
        int count = 5;
        // The stored number is already 5, so the question mark stays.
        TextUtilities.SetText(text, ref count, 5);
        Assert.Equal("?", text.Content);
        TextUtilities.SetText(text, ref count, 1234567, "N0");
        Assert.Equal(("1,234,567", 1234567), (text.Content, count));

        long steps = 0;
        // This is 2^53 + 1, which a double cannot hold; a detour through one would change the last
        // digit.
        TextUtilities.SetText(text, ref steps, 9_007_199_254_740_993);
        Assert.Equal("9007199254740993", text.Content);
        // The number compared and kept is 1500, while the one written is 1.5.
        TextUtilities.SetText(text, ref steps, 1500, 1.5f, "0.0");
        Assert.Equal(("1.5", 1500), (text.Content, steps));
    }

    /// <summary>
    /// The number is taken from behind "rev=". A file without that, or no file, leaves the text as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData("built\nrev=4711 by hand", "4711")]
    [InlineData("4711", "as written")]
    [InlineData(null, "as written")]
    public void TheRevisionComesFromItsFile(string? file, string expected)
    {
        if (file is not null)
        {
            Write("svn_revision.txt", file);
        }

        Text text = Create("as written", 400);
        text.GameObject.AddComponent<TextSvnRevision>();
        // The component does its work over the coming frames, so the text is read after a few of
        // them.
        Step(4);
        Assert.Equal(expected, text.Content);
        Assert.Empty(Errors);
    }

    private static Text Create(string content, float width)
    {
        GameObject target = new("Text", isRect: true);
        ((RectTransform)target.Transform).SizeDelta = new System.Numerics.Vector2(width, 100);
        Text text = target.AddComponent<Text>();
        (text.Content, text.Size) = (content, 40);
        return text;
    }

    /// <summary>The left edge of each character's picture; 0 for those that show nothing.</summary>
    private static float[] Places(Text text)
    {
        VertexHelper vertices = new();
        text.Populate(vertices, 1);
        List<UIVertex> corners = [];
        vertices.GetTriangles(corners);
        // Six corners make one character, two triangles, so the result has the same indices as the
        // content.
        return [.. corners.Chunk(6).Select(letter => letter[0].Position == letter[1].Position ? 0 : letter[0].Position.X)];
    }
}
