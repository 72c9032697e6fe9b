using System;
using System.Diagnostics;

namespace Engine;

/// <summary>Opens pages with whatever the desktop opens them with.</summary>
internal sealed class SystemBrowser : IBrowser
{
    /// <summary>Milliseconds in which the desktop tells that it knows no browser. What still runs then is the browser.</summary>
    private const int Patience = 3000;

    public void Open(string url, Action? onFailure = null)
    {
        // Anything else would be a program or a file to the desktop. Only the player's own machine may go without encryption.
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            || !(address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback)))
        {
            onFailure?.Invoke();
            return;
        }

        Operation<Uri> opening = EngineHost.Current.Work(() => Open(address));
        opening.OnCompleted(() =>
        {
            if (opening.Error is { } error)
            {
                Log.Warning($"No browser opens: {error}");
                onFailure?.Invoke();
            }
        });
    }

    private static Uri Open(Uri address)
    {
        using Process? browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
        return browser?.WaitForExit(Patience) == true && browser.ExitCode != 0
            ? throw new InvalidOperationException($"the desktop answers {browser.ExitCode}")
            : address;
    }
}
