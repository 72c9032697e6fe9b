using System;
using System.Threading.Tasks;
using App.Network;
using Engine;
using Server;

namespace Desktop;

/// <summary>The game's servers within the program, for whoever names no others.</summary>
internal sealed class OwnServer : IDisposable
{
    private Task<LocalServer>? m_Starting;

    /// <summary>Begins when the first frame has been shown, which would otherwise wait for it. The logo stands longer than this takes.</summary>
    public OwnServer(EngineHost host) => host.Post(() => host.Post(() => m_Starting = Task.Run(() => Start(host))));

    public void Dispose()
    {
        if (m_Starting is not null)
        {
            // One that has failed has said so.
            m_Starting.ContinueWith(static started => started.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion).ContinueWith(static _ => { }).Wait();
        }
    }

    private static LocalServer Start(EngineHost host)
    {
        try
        {
            LocalServer server = LocalServer.Start(new LocalServerOptions
            {
                DataFolder = Folders.Data,
                ContentFolder = Folders.Content,
                LetterSent = page => host.Post(() => host.Devices.Browser.Open(page)),
            });
            host.Post(() => NetworkConfig.Server = server.Address);
            return server;
        }
        catch (Exception exception)
        {
            // What closes the program also ends a server that is still starting.
            if (!host.IsQuitRequested)
            {
                Log.Failure(null, nameof(LocalServer), exception);
            }

            host.Quit();
            throw;
        }
    }
}
