using System;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>Shows pages in a <see cref="WebView"/> and tells what they do.</summary>
public sealed class WebViewController
{
    private WebView? m_WebView;
    private WebInfo m_WebInfo = new();
    private Action<WebInfo>? m_OnSuccess;
    private Action<string>? m_OnFailure;
    private Action<WebInfo>? m_OnLoad;
    private Action<string>? m_OnEvent;

    public WebViewController(WebView webView)
    {
        m_WebView = webView;
        webView.onMessage = ReceiveMessage;
        webView.onError = message => m_OnFailure.Call(message);
        webView.onLoad = Load;
        webView.Hide();
    }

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
            (m_OnSuccess, m_OnFailure, m_OnLoad, m_OnEvent) = (onSuccess, onFailure, onLoad, onEvent);
            m_WebView.Load(url);
        }
    }

    /// <summary>Hides the page.</summary>
    public void Close()
    {
        if (!m_WebView.IsNull())
        {
            m_WebView.Hide();
        }
    }

    public void Release()
    {
        m_WebView = null;
        m_WebInfo = new WebInfo();
        (m_OnSuccess, m_OnFailure, m_OnLoad, m_OnEvent) = (null, null, null, null);
    }

    internal void ReceiveMessage(string msg)
    {
        if (!m_WebInfo.Parse(msg))
        {
            m_OnEvent.Call(msg);
        }
        else if (m_WebInfo.isLoaded)
        {
            m_OnSuccess.Call(m_WebInfo);
        }
        else
        {
            m_OnLoad.Call(m_WebInfo);
        }
    }

    internal void Load(string msg)
    {
        m_WebInfo.Clear();
        m_WebInfo.load = msg;
        m_WebView?.TellInfo();
    }
}
