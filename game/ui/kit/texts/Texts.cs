using System;
using System.Globalization;

namespace App.UI;

/// <summary>The client's texts as code needs them; templates show theirs by <see cref="Localize"/>.</summary>
public static class Texts
{
    /// <summary>The text of that id, with values in the place of "[VALUE:0]" to "[VALUE:2]". Empty while no texts are there.</summary>
    public static string Get(string id, object? value1 = null, object? value2 = null, object? value3 = null)
    {
        string text = LocalizeManager.instance?.GetClientText(id) ?? "";
        return value1 is null ? text : TextTag.ReplaceValue(text, Write(value1), Write(value2), Write(value3));
    }

    private static string? Write(object? value) => value is null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);
}
