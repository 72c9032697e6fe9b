using System;

namespace App.UI.TextTagInternal;

/// <summary>Keeps text that a player typed from being read as mark-up: its brackets travel in disguise until all tags are replaced.</summary>
internal static class PlainText
{
    private const char Open = '\uE05B';
    private const char Close = '\uE05D';

    /// <summary>Has no width and no picture; after it a '&lt;' begins no rich-text tag.</summary>
    private const string Apart = "<\u200B";

    public static string Shield(string typed) => typed
        .Replace('[', Open)
        .Replace(']', Close)
        .Replace("<", Apart, StringComparison.Ordinal);

    /// <summary>Gives the brackets their own faces again.</summary>
    public static string Reveal(string text) => text.Replace(Open, '[').Replace(Close, ']');
}
