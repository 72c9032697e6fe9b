using System;

namespace App.UI.TextTagInternal;

/// <summary>The mark [RR], at which an author lets a line break.</summary>
public static class WordWrap
{
    public const string WORD_WRAP_TAG_START = "[RR]";

    public static string RemoveTags(string text) => text.Replace(WORD_WRAP_TAG_START, "", StringComparison.Ordinal);

    /// <summary>Marks in any case break lines.</summary>
    public static bool ExistTag(string text) => text.Contains(WORD_WRAP_TAG_START, StringComparison.OrdinalIgnoreCase);
}
