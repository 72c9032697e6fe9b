/*
 * Lays a text out in three steps: block tags get lines of their own, lines that are too wide are
 * broken, then each block is padded with spaces. The order matters, because wrapping makes new
 * lines and each of them needs its own padding. A text with neither an opening block tag nor [RR]
 * comes back unchanged before anything is measured. One TextProperty serves both the wrapping and
 * the converters.
 */
using System;
using System.Collections.Generic;
using Engine;

namespace App.UI.TextTagInternal;

/// <summary>Lays a text out for its component: centred blocks, right-aligned blocks and the author's line breaks.</summary>
public static class ComponentTag
{
    private static readonly Dictionary<string, BaseTexTagConverter> m_converters = new(StringComparer.Ordinal)
    {
        ["CN"] = new CNConverter(),
        ["RT"] = new RTConverter(),
    };

    public static string Replace(string text, Text textComponent)
    {
        if (!IsNecessaryToReplace(text))
        {
            return text;
        }

        TextProperty property = new(textComponent);
        // The later steps split at the line feed alone, so a carriage return would stay in its
        // line and be measured with it.
        text = text.Replace("\r", "", StringComparison.Ordinal);
        foreach (string name in m_converters.Keys)
        {
            text = AddNewLineToEndTag(AddNewLineToStartTag(text, $"[{name}]"), $"[/{name}]");
        }

        return ReplaceAllTagToText(new WordWrapFormatter(property).Execute(text), property);
    }

    private static bool IsNecessaryToReplace(string text)
    {
        if (!text.Contains('['))
        {
            return false;
        }

        foreach (string name in m_converters.Keys)
        {
            if (text.Contains($"[{name}]", StringComparison.OrdinalIgnoreCase))
            {
                return true;
            }
        }

        return WordWrap.ExistTag(text);
    }

    private static string AddNewLineToStartTag(string text, string tag)
    {
        for (int at = Find(text, tag, 0); at >= 0; at = Find(text, tag, at + tag.Length))
        {
            if (at > 0 && text[at - 1] != '\n')
            {
                // In "ab[CN]" the tag moves from 2 to 3 and so does the position; the next search
                // then starts behind the tag instead of finding it again.
                text = text.Insert(at++, "\n");
            }
        }

        return text;
    }

    private static string AddNewLineToEndTag(string text, string tag)
    {
        for (int at = Find(text, tag, 0); at >= 0; at = Find(text, tag, at))
        {
            at += tag.Length;
            if (at + 1 < text.Length && text[at] != '\n')
            {
                text = text.Insert(at, "\n");
            }
        }

        return text;
    }

    private static int Find(string text, string tag, int from) => text.IndexOf(tag, from, StringComparison.OrdinalIgnoreCase);

    /// <summary>Converts each block between a tag and its end; what is never paired stays.</summary>
    private static string ReplaceAllTagToText(string text, TextProperty property)
    {
        Stack<TextTagData> open = new();
        int at = 0;
        while (at < text.Length && TextTagData.Find(text, at, out TextTagData tag))
        {
            at = tag.endIndex + 1;
            // An end tag closes only the tag on top of the stack; one that doesn't match is pushed
            // like a start.
            if (!tag.isEnd || !open.TryPeek(out TextTagData start) || start.name != tag.name)
            {
                open.Push(tag);
                continue;
            }

            open.Pop();
            // A pair without a converter leaves the stack, but its brackets stay in the text.
            if (m_converters.TryGetValue(start.name, out BaseTexTagConverter? converter))
            {
                string converted = converter.Convert(property, text[(start.endIndex + 1)..tag.startIndex]);
                // The edit lies behind all tags still on the stack, so their stored positions stay
                // right. An outer block later takes in this padded result.
                text = string.Concat(text.AsSpan(0, start.startIndex), converted, text.AsSpan(tag.endIndex + 1));
                at = start.startIndex + converted.Length;
            }
        }

        return text;
    }
}
