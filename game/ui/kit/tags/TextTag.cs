using System;
using App.UI.TextTagInternal;
using Engine;

namespace App.UI;

/// <summary>Turns texts with bracket mark-up into what a text component shows.</summary>
public static class TextTag
{
    /// <summary>Fills in names, numbers and colours, then lays the text out for the component that will show it.</summary>
    public static string Replace(Text? textComponent, string text)
    {
        if (string.IsNullOrEmpty(text) || textComponent.IsNull())
        {
            return text;
        }

        string replaced = ApplicationTag.Replace(text, textComponent);
        return PlainText.Reveal(ComponentTag.Replace(replaced, textComponent));
    }

    /// <summary>Puts values in the place of "[VALUE:0]" to "[VALUE:2]"; a missing value leaves its place as it is.</summary>
    public static string ReplaceValue(string text, string? value1, string? value2 = null, string? value3 = null)
    {
        text = Fill(text, "[VALUE:0]", value1);
        text = Fill(text, "[VALUE:1]", value2);
        text = Fill(text, "[VALUE:2]", value3);
        return WordWrap.RemoveTags(text);
    }

    public static string RemoveWordWrapTags(string text) => WordWrap.RemoveTags(text);

    /// <summary>Adds a tag of a screen's own, in place of one of the same name.</summary>
    public static void RegisterApplicationTag(string tagName, ApplicationTag.tagReplacer tagReplacer) =>
        ApplicationTag.Register(tagName, tagReplacer);

    public static void UnregigsterApplicationTag(string tagName) => ApplicationTag.Unregigster(tagName);

    private static string Fill(string text, string place, string? value) =>
        value is null ? text : text.Replace(place, value, StringComparison.Ordinal);
}
