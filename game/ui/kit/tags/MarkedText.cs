using System.Collections.Generic;
using System.Text.RegularExpressions;

namespace App.UI.TextTagInternal;

/// <summary>Takes marks out of a text and puts them back around the same characters, after the text was measured, broken or moved.</summary>
internal static partial class MarkedText
{
    /// <summary>A mark that was taken out, and where it stood in the text without any.</summary>
    public readonly record struct Mark(string Text, int Index);

    /// <summary>The tags that the text component itself reads.</summary>
    [GeneratedRegex("</.*?>|<color=.*?>|<b>|<i>|<size=.*?>", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    public static partial Regex RichText { get; }

    [GeneratedRegex(@"\[RR\]", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    public static partial Regex WordWrap { get; }

    public static string Remove(string text, Regex pattern, List<Mark> removed)
    {
        int length = 0;
        foreach (ValueMatch match in pattern.EnumerateMatches(text))
        {
            removed.Add(new Mark(text.Substring(match.Index, match.Length), match.Index - length));
            length += match.Length;
        }

        return length == 0 ? text : pattern.Replace(text, "");
    }

    /// <summary>Puts them back into a text that has moved by some characters.</summary>
    public static string Restore(string text, int offset, List<Mark> marks)
    {
        foreach (Mark mark in marks)
        {
            text = text.Insert(offset + mark.Index, mark.Text);
            offset += mark.Text.Length;
        }

        return text;
    }

    /// <summary>Puts them back into the pieces of a text; on the border of two, at the end of the earlier.</summary>
    public static void Restore(List<string> pieces, List<Mark> marks)
    {
        int piece = 0;
        int before = 0;
        int inserted = 0;
        foreach (Mark mark in marks)
        {
            int index = mark.Index + inserted;
            while (piece < pieces.Count - 1 && pieces[piece].Length + before < index)
            {
                before += pieces[piece++].Length;
            }

            pieces[piece] = pieces[piece].Insert(index - before, mark.Text);
            inserted += mark.Text.Length;
        }
    }
}
