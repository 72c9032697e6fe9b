using System.Collections.Generic;
using System.Linq;

namespace App.UI.TextTagInternal;

/// <summary>Breaks lines that are wider than their component, at the author's marks where one is within reach.</summary>
internal sealed class WordWrapFormatter(TextProperty property)
{
    public string Execute(string text)
    {
        if (!WordWrap.ExistTag(text))
        {
            return text;
        }

        return TextLayout.IsControlledText(property.text)
            ? MarkedText.WordWrap.Replace(text, "")
            : string.Join('\n', text.Split('\n').SelectMany(SeparateAsFit));
    }

    private List<string> SeparateAsFit(string line)
    {
        List<MarkedText.Mark> richText = [];
        List<MarkedText.Mark> marks = [];
        string bare = MarkedText.Remove(MarkedText.WordWrap.Replace(line, ""), MarkedText.RichText, richText);
        MarkedText.Remove(MarkedText.RichText.Replace(line, ""), MarkedText.WordWrap, marks);

        List<string> pieces = [];
        int start = 0;
        while (start < bare.Length && property.GetTextWidth(bare[start..]) > property.rectWidth)
        {
            int length = GetPieceLength(bare, start, marks);
            pieces.Add(bare.Substring(start, length));
            start += length;
        }

        if (start < bare.Length || pieces.Count == 0)
        {
            pieces.Add(bare[start..]);
        }

        MarkedText.Restore(pieces, richText);
        return pieces;
    }

    /// <summary>What fits; a piece that begins at the line's start or at a mark ends at the next mark, if that is within it.</summary>
    private int GetPieceLength(string bare, int start, List<MarkedText.Mark> marks)
    {
        int fitting = SearchMaxTextLengthInRect(bare, start);
        if (start == 0 || marks.Exists(mark => mark.Index == start))
        {
            int next = marks.FindIndex(mark => mark.Index > start);
            if (next >= 0 && marks[next].Index < start + fitting)
            {
                return marks[next].Index - start;
            }
        }

        return fitting;
    }

    /// <summary>The longest beginning that fits, at least one character: a text is never lost for want of room.</summary>
    private int SearchMaxTextLengthInRect(string bare, int start)
    {
        int fits = 0;
        int tooLong = bare.Length - start;
        while (tooLong - fits > 1)
        {
            int middle = (fits + tooLong) / 2;
            if (property.GetTextWidth(bare.Substring(start, middle)) <= property.rectWidth)
            {
                fits = middle;
            }
            else
            {
                tooLong = middle;
            }
        }

        if (fits > 0 && char.IsHighSurrogate(bare[start + fits - 1]))
        {
            fits--;
        }

        return fits > 0 ? fits : char.IsHighSurrogate(bare[start]) && start + 1 < bare.Length ? 2 : 1;
    }
}
