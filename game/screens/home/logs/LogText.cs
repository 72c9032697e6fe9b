using System;
using System.Globalization;

namespace App.UI;

/// <summary>Writes the lines of the feeds. Their mark-up is read when they are shown.</summary>
internal static class LogText
{
    /// <summary>A client text with values in the place of "[VALUE:0]" and so on.</summary>
    public static string Make(string textId, params ReadOnlySpan<string> values)
    {
        string text = Texts.Get(textId);
        for (int i = 0; i < values.Length; i++)
        {
            text = text.Replace($"[VALUE:{i}]", values[i], StringComparison.Ordinal);
        }

        return text;
    }

    public static string GetName(int textId) => LocalizeManager.instance?.GetServerText(textId) ?? "";

    public static string Write(long value) => value.ToString(CultureInfo.InvariantCulture);
}
