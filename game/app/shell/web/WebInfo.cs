using System;
using System.Collections.Generic;

namespace App.General;

/// <summary>What a page in a <see cref="WebView"/> tells of itself.</summary>
public sealed class WebInfo
{
    private static readonly HashSet<string> s_CookieSettings = ["PATH", "EXPIRES", "MAX-AGE", "DOMAIN", "SECURE", "HTTPONLY"];

    /// <summary>The address that the page itself names.</summary>
    public string? url { get; set; }

    /// <summary>The address that the view has loaded.</summary>
    public string? load { get; set; }

    public string? userAgent { get; set; }

    /// <summary>Names are as the page wrote them: all but the first begin with a blank.</summary>
    public Dictionary<string, string> cookie { get; } = [];

    public bool isLoaded => url is not null && url == load;

    public void Clear()
    {
        (url, load, userAgent) = (null, null, null);
        cookie.Clear();
    }

    /// <summary>Takes over a report such as "WebInfo[url:...][ua:...][cookie:...]"; false for any other message.</summary>
    internal bool Parse(string data)
    {
        if (!data.StartsWith("WebInfo", StringComparison.Ordinal))
        {
            return false;
        }

        // A field ends at the first bracket that closes, also within an address.
        for (int start = data.IndexOf('['); start >= 0; start = data.IndexOf('[', start))
        {
            int end = data.IndexOf(']', start);
            if (end < 0)
            {
                break;
            }

            Take(data[(start + 1)..end]);
            start = end;
        }

        return true;
    }

    private void Take(string field)
    {
        (string name, string value) = field.Split(':', 2) is [var before, var after] ? (before, after) : (field, "");
        switch (name)
        {
            case "url":
                url = value;
                break;
            case "load":
                load = value;
                break;
            case "ua":
                userAgent = value;
                break;
            case "cookie":
                ParseCookie(value);
                break;
        }
    }

    private void ParseCookie(string data)
    {
        foreach (string part in data.Split(';', '&', ','))
        {
            if (part.Split('=') is [var name, var value, ..] && !s_CookieSettings.Contains(name.ToUpperInvariant()))
            {
                cookie[name] = value;
            }
        }
    }
}
