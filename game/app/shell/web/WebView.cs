using Engine;

namespace App.General;

/// <summary>The place of a web page in a window. Pages can't be read yet: it stays empty.</summary>
public sealed class WebView : Component
{
    /// <summary>The page that is shown; none while it is hidden.</summary>
    public string? url { get; internal set; }
}
