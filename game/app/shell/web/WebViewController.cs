using System;
using Engine;

namespace App.General;

/// <summary>Shows pages in a <see cref="WebView"/> and tells what they do. They do nothing yet.</summary>
public sealed class WebViewController(WebView webView)
{
    private WebView? m_WebView = webView;

    /// <param name="url">The page.</param>
    /// <param name="onSuccess">The page has loaded, and tells of itself.</param>
    /// <param name="onFailure">The page can't be had, and why.</param>
    /// <param name="onLoad">A page has told of itself that isn't the one just loaded.</param>
    /// <param name="onEvent">Any other message of a page.</param>
    public void Open(
        string url, Action<WebInfo>? onSuccess = null, Action<string>? onFailure = null, Action<WebInfo>? onLoad = null, Action<string>? onEvent = null)
    {
        if (!m_WebView.IsNull())
        {
            m_WebView.url = url;
        }
    }

    /// <summary>Hides the page.</summary>
    public void Close()
    {
        if (!m_WebView.IsNull())
        {
            m_WebView.url = null;
        }
    }

    public void Release() => m_WebView = null;
}
