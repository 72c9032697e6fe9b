using System;
using App.General;
using App.Network;

namespace App.ZanuAccount;

/// <summary>The account service's login page.</summary>
internal static class ZanuAccountWebView
{
    private const string SessionCookie = "user_session";

    private static WebViewController? s_WebViewController;

    public static void Create(WebView webView) => s_WebViewController = new WebViewController(webView);

    public static void Destroy()
    {
        s_WebViewController?.Close();
        s_WebViewController?.Release();
        s_WebViewController = null;
    }

    /// <param name="onLogin">Takes the session of whoever has logged in.</param>
    public static void Open(Action<string> onLogin)
    {
        string service = NetworkConfig.GetZanuAccountEndpoint();
        string site = NetworkConfig.GetZanuAccountSiteId();
        s_WebViewController?.Open($"{service}/login?site={site}&next_url=kx_back&is_webview=1", page =>
        {
            // Only the service itself leads to this page; a session found anywhere else could be a stranger's.
            if (page.load?.Trim() != service + "/kx_back")
            {
                return;
            }

            foreach ((string name, string value) in page.cookie)
            {
                if (name.Trim() == SessionCookie)
                {
                    onLogin(value);
                }
            }
        });
    }
}
