/*
 * Checks the layout of Text: where lines break, how wide they are, where they stand, and where the
 * cursor goes. Create makes a text of a given width, and the tests read its lines, preferred size
 * or caret places without drawing a frame. Widths are mostly given in letters, since a Japanese
 * letter at Size is exactly Size wide. The last test runs the mesh step as well, with
 * CountingEffect recording the corners it is handed.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Texts are measured and broken without a window, by the code that draws them.</summary>
public sealed class TextTests : EngineTest
{
    private const float Size = 40;

    /// <summary>
    /// The bar marks the line ends. A full stop may not start a line, so at three letters the
    /// letter before it moves down with it. An opening bracket likewise moves down to what it
    /// opens. Spaces, tags and newlines belong to the line they end, and a final newline leaves an
    /// empty line behind it.
    /// </summary>
    [Theory]
    [InlineData("あいうえお", 3, "あいう|えお")]
    [InlineData("あいう。えお", 3, "あい|う。|えお")]
    [InlineData("まわりの街区をひらいてください", 8, "まわりの街区を|ひらいてください")]
    [InlineData("はなれた街の中", 6, "はなれた街の|中")]
    [InlineData("街へ、お知らせ", 4, "街へ、|お知らせ")]
    [InlineData("画面は立ち止まる", 5, "画面は|立ち止まる")]
    [InlineData("あい「うえ」", 3, "あい|「う|え」")]
    [InlineData("キャッチ", 3, "キャッ|チ")]
    [InlineData("あいう\nえ\n", 5, "あいう\n|え\n|")]
    [InlineData("one two three", 4, "one two |three")]
    [InlineData("WWWWWW", 3, "WWW|WWW")]
    [InlineData("<b>あい</b>う<color=red>え</color>", 3, "<b>あい</b>う<color=red>|え</color>")]
    [InlineData("a < b <unknown>", 20, "a < b <unknown>")]
    [InlineData("𠮷野家", 2, "𠮷野|家")]
    public void LinesBreakWhereJapaneseAndEnglishAllow(string content, float widthInLetters, string expected)
    {
        Text text = Create(content, widthInLetters * Size);

        List<string> lines = [];
        foreach (TextLine line in text.Lines)
        {
            // The small allowance takes up rounding in the summed letter widths.
            Assert.InRange(line.Width, 0, widthInLetters * Size + 0.1f);
            lines.Add(content[line.Start..line.End]);
        }

        Assert.Equal(expected, string.Join('|', lines));
    }

    [Fact]
    public void WhatWasMeasuredFits()
    {
        // Created with no width at all, so the preferred size cannot depend on the box.
        Text text = Create("レベル 12 の Ranger が、<size=60>仲間</size>に", 0);
        Vector2 wanted = text.PreferredSize;
        text.RectTransform.SizeDelta = wanted;

        Assert.Equal(1, text.Lines.Length);
        Assert.Equal(wanted, text.PreferredSize);
        Assert.Equal(wanted.X, text.Measure(text.Content), 0.01f);
        // Tags take no width: three letters at 40 give 120.
        Assert.Equal(3 * Size, text.Measure("<b>仲間に</b>"), 0.01f);

        text.RichText = false;
        // With rich text off the tags are ordinary letters and add to the width.
        Assert.True(text.PreferredSize.X > wanted.X);
    }

    /// <summary>
    /// Five letters need 200. A box of 160 shrinks them by 0.8 to 32. A box of 80 would need 16,
    /// below the least size of 20, so they stop at 20 and break, four to the first line.
    /// </summary>
    [Theory]
    [InlineData(6, 1, Size)]
    [InlineData(4, 1, Size * 0.8f)]
    [InlineData(2, 2, Size * 0.5f)]
    public void ALongLineShrinksBeforeItBreaks(int widthInLetters, int lines, float letterSize)
    {
        Text text = Create("あいうえお", widthInLetters * Size);
        text.LeastSize = Size / 2;

        Assert.Equal(lines, text.Lines.Length);
        Assert.Equal(letterSize * (lines == 1 ? 5 : 4), text.Lines[0].Width, 0.01f);
        // The preferred size stays that of the unshrunk text.
        Assert.Equal(5 * Size, text.PreferredSize.X, 0.01f);
    }

    [Theory]
    [InlineData(Alignment.TopLeft, 0, 0)]
    [InlineData(Alignment.Center, 100, 100)]
    [InlineData(Alignment.BottomRight, 200, 200)]
    public void ItStandsWhereItIsAligned(Alignment align, float left, float fromTop)
    {
        Text text = Create("仲間", (2 * Size) + 200);
        text.Align = align;
        // The box is 200 larger than the text both ways, so centring leaves 100 before it and the
        // far alignment 200.
        text.RectTransform.SizeDelta = new Vector2((2 * Size) + 200, text.PreferredSize.Y + 200);

        Assert.Equal(left, text.Lines[0].Left, 0.01f);
        // Y grows upwards, so the distance from the top is the negated value.
        Assert.Equal(fromTop, -text.Lines[0].Top, 0.01f);
    }

    [Fact]
    public void TheCursorFindsItsPlaceBackAcrossLines()
    {
        const string Content = "あいう\nabc def";
        Text text = Create(Content, 10 * Size);

        // One more index than there are characters, since the cursor can also stand after the
        // last.
        foreach (int index in Enumerable.Range(0, Content.Length + 1))
        {
            Vector2 caret = text.GetCaret(index, out float height);
            // Half the height is taken off so that the point lies inside the line and not on its
            // upper edge, where the neighbouring line begins.
            Assert.Equal(index, text.FindIndex(caret - new Vector2(0, height / 2)));
        }
    }

    [Fact]
    public void AnEffectGetsSixCornersForEveryCharacterOfTagsToo()
    {
        Text text = Create("<b>AB</b>\nC", 400);
        CountingEffect effect = text.GameObject.AddComponent<CountingEffect>();

        text.Populate(new VertexHelper(), 1);

        Assert.Equal(text.Content.Length * 6, effect.Corners.Count);
        // A character that shows nothing has its first two corners in one place. In the content,
        // A, B and C are at 3, 4 and 10, and the rest are tags and the newline.
        Assert.Equal([3, 4, 10], Enumerable.Range(0, text.Content.Length).Where(i => effect.Corners[i * 6] != effect.Corners[(i * 6) + 1]));
    }

    private static Text Create(string content, float width)
    {
        GameObject target = new("Text", isRect: true);
        ((RectTransform)target.Transform).SizeDelta = new Vector2(width, 0);
        Text text = target.AddComponent<Text>();
        text.Content = content;
        text.Size = Size;
        return text;
    }

    private sealed class CountingEffect : Component, IMeshEffect
    {
        public List<UIVertex> Corners { get; } = [];

        /// <summary>
        /// Reads the corners into the list the test inspects and hands them back unchanged, so the
        /// mesh stays as it was.
        /// </summary>
        public void ModifyMesh(VertexHelper vertices)
        {
            vertices.GetTriangles(Corners);
            vertices.SetTriangles(Corners);
        }
    }
}
