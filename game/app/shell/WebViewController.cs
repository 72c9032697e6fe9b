using Engine;

namespace App.General;

/// <summary>Shows pages in a <see cref="WebView"/> and tells what they do. They do nothing yet.</summary>
public sealed class WebViewController(WebView webView)
{
    private WebView? m_WebView = webView;

    public void Open(string url)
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
