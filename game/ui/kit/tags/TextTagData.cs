using System;

namespace App.UI.TextTagInternal;

/// <summary>One tag as it stands in a text: [name:argument] or [/name].</summary>
public readonly struct TextTagData
{
    public TextTagData(int startIndex, int endIndex, string inner)
    {
        this.startIndex = startIndex;
        this.endIndex = endIndex;
        text = inner.Replace("\n", "", StringComparison.Ordinal);
        string[] pieces = text.Split(':');
        argument = pieces.Length > 1 ? pieces[1] : "";
        isEnd = pieces[0].StartsWith('/');
        name = isEnd ? pieces[0][1..] : pieces[0];
    }

    /// <summary>Where its opening bracket stands.</summary>
    public int startIndex { get; }

    /// <summary>Where its closing bracket stands.</summary>
    public int endIndex { get; }

    public string name { get; }

    public string text { get; }

    public bool isEnd { get; }

    public string argument { get; }

    /// <summary>The text from the next opening bracket to the first closing one after it.</summary>
    public static bool Find(string text, int startIndex, out TextTagData data)
    {
        data = default;
        int start = text.IndexOf('[', startIndex);
        int end = start < 0 ? -1 : text.IndexOf(']', start);
        if (end < 0)
        {
            return false;
        }

        data = new TextTagData(start, end, text[(start + 1)..end]);
        return true;
    }
}
