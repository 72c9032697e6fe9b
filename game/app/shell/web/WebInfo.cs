using System.Collections.Generic;

namespace App.General;

/// <summary>What a page in a <see cref="WebView"/> tells of itself.</summary>
public sealed class WebInfo
{
    /// <summary>The address that the page itself names.</summary>
    public string? url { get; set; }

    /// <summary>The address that the view has loaded.</summary>
    public string? load { get; set; }

    public string? userAgent { get; set; }

    public Dictionary<string, string> cookie { get; } = [];

    public bool isLoaded => url is not null && url == load;

    public void Clear()
    {
        (url, load, userAgent) = (null, null, null);
        cookie.Clear();
    }
}
