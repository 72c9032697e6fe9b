using System;
using System.ComponentModel;
using System.Diagnostics;

namespace Engine;

/// <summary>Opens pages with whatever the desktop opens them with.</summary>
internal sealed class SystemBrowser : IBrowser
{
    public bool Open(string url)
    {
        // Anything else would be a program or a file to the desktop. Only the player's own machine may go without encryption.
        if (!Uri.TryCreate(url, UriKind.Absolute, out Uri? address)
            || !(address.Scheme == Uri.UriSchemeHttps || (address.Scheme == Uri.UriSchemeHttp && address.IsLoopback)))
        {
            return false;
        }

        try
        {
            using Process? browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"No browser opens: {failure.Message}");
            return false;
        }
    }
}
