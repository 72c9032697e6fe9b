using System;
using System.Collections.Generic;
using App.Info;
using App.Network;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>Shows a web page of the game's servers as text to read, with its links and one form. Anything else opens in the browser.</summary>
public sealed partial class WebView : Component
{
    internal const string kUserAgent = $"machimekuri/{AppInfo.version}";

    [Authored] private GameObject m_BackButton = null!;

    /// <summary>None where a page is of no use elsewhere.</summary>
    [Authored] private GameObject? m_BrowserButton;

    private readonly Stack<Uri> m_History = new();
    private readonly Latest m_Latest = new();
    private PageLoader? m_Loader;

    /// <summary>The page that is shown; none while it is hidden.</summary>
    public string? url { get; private set; }

    /// <summary>A page has loaded; hears its address.</summary>
    internal Action<string>? onLoad { get; set; }

    /// <summary>A page can't be had; hears why.</summary>
    internal Action<string>? onError { get; set; }

    /// <summary>A page says something.</summary>
    internal Action<string>? onMessage { get; set; }

    public void OnClickBrowser() => EngineHost.Current.Devices.Browser.Open(url ?? "");

    public void OnClickBack()
    {
        if (m_History.TryPop(out Uri? before))
        {
            Go(before);
        }
    }

    internal void Load(string address)
    {
        m_History.Clear();
        Open(address);
    }

    internal void Hide()
    {
        url = null;
        m_Latest.Cancel();
        Clear();
        m_BackButton.SetActive(false);
        m_BrowserButton?.SetActive(false);
    }

    /// <summary>Has the page say where it is and which cookies its scripts see.</summary>
    internal void TellInfo()
    {
        if (m_Loader is not null && url is not null)
        {
            onMessage.Call($"WebInfo[url:{url}][ua:{kUserAgent}][cookie:{m_Loader.GetCookies(new Uri(url))}]");
        }
    }

    protected override void OnDestroy() => m_Loader?.Dispose();

    private void Open(string address)
    {
        url = address;
        if (Uri.TryCreate(address, UriKind.Absolute, out Uri? page) && NetworkConfig.IsOwnServer(address))
        {
            Go(page);
        }
        else
        {
            Fail($"Not a page of the game's servers: {address}");
        }
    }

    /// <summary>Links lead on within the view as long as they stay with the game's servers.</summary>
    private void Follow(Uri link)
    {
        if (!NetworkConfig.IsOwnServer(link.AbsoluteUri))
        {
            EngineHost.Current.Devices.Browser.Open(link.AbsoluteUri);
            return;
        }

        m_History.Push(new Uri(url!));
        Go(link);
    }

    private void Go(Uri address, Dictionary<string, string>? form = null)
    {
        url = address.AbsoluteUri;
        m_Loader ??= new PageLoader(RequestHeader.language, kUserAgent);
        Operation<WebPage> load = m_Loader.Load(address, form);
        Action<Operation<WebPage>> show = m_Latest.Take<Operation<WebPage>>(Show);
        load.OnCompleted(() => show(load));
    }

    private void Show(Operation<WebPage> load)
    {
        if (IsDestroyed)
        {
            return;
        }

        if (load.Result is not { } page)
        {
            Fail(load.Error ?? "");
            return;
        }

        url = page.Address.AbsoluteUri;
        Write(page);
        ShowButtons();
        onLoad.Call(url);
    }

    private void Fail(string error)
    {
        WriteFailure();
        ShowButtons();
        onError.Call(error);
    }

    private void ShowButtons()
    {
        m_BackButton.SetActive(m_History.Count > 0);
        m_BrowserButton?.SetActive(true);
    }
}
