using System;
using System.Globalization;

namespace Engine;

/// <summary>Numbers as content has them: with a point, whatever the player's language.</summary>
internal static class Numbers
{
    public static bool TryRead(ReadOnlySpan<char> text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);

    /// <summary>All numbers of a text with spaces between, or none when there is anything else.</summary>
    public static float[]? Read(string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        float[] numbers = new float[words.Length];
        for (int i = 0; i < words.Length; i++)
        {
            if (!TryRead(words[i], out numbers[i]))
            {
                return null;
            }
        }

        return numbers;
    }
}
