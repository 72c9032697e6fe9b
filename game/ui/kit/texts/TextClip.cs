using System;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Shortens a string for a text that has one line of room.</summary>
public static class TextClip
{
    /// <summary>The string itself when it fits, else as much of its beginning as fits with the tail behind it.</summary>
    public static string ClipString(Text text, string str, string tailString)
    {
        float room = text.RectTransform.Rect.Width;
        if (text.Measure(str) <= room)
        {
            return str;
        }

        for (int length = str.Length - 2; length > tailString.Length + 1; length--)
        {
            if (char.IsHighSurrogate(str[length - 1]))
            {
                // Half of a letter.
                continue;
            }

            string clipped = string.Concat(str.AsSpan(0, length), tailString);
            if (text.Measure(clipped) <= room)
            {
                return clipped;
            }
        }

        return str;
    }
}
