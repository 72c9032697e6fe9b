using System;
using System.Diagnostics;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Leaves the page to whatever the system opens pages with.</summary>
internal sealed class SystemBrowser : IBrowser
{
    public void Open(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? page) || (page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning("Only web pages are opened in the browser.");
            return;
        }

        Task.Run(() => Guard.Call(() => Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose()));
    }
}
