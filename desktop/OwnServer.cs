using System;
using System.Threading.Tasks;
using App.Network;
using App.UI;
using Engine;
using Server;

namespace Desktop;

/// <summary>The game's servers within the program, for whoever names no others.</summary>
internal sealed class OwnServer : IDisposable
{
    private readonly EngineHost m_Host;
    private readonly bool m_IsForDevelopers;
    private Task<LocalServer>? m_Starting;

    /// <summary>Begins when the first frame has been shown, which would otherwise wait for it. The logo stands longer than this takes.</summary>
    public OwnServer(EngineHost host, bool isForDevelopers)
    {
        m_Host = host;
        m_IsForDevelopers = isForDevelopers;
        host.Post(() => host.Post(Begin));
    }

    public void Dispose()
    {
        if (m_Starting is not null)
        {
            // One that has failed has said so.
            m_Starting.ContinueWith(static started => started.Result.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion).ContinueWith(static _ => { }).Wait();
        }
    }

    /// <summary>In the browser, or in the game where there is none: without the code in it nobody could go on.</summary>
    internal static void ShowLetter(string page) =>
        EngineHost.Current.Devices.Browser.Open(page, () => NoticeWindow.Show(null, page, null, null));

    private void Begin() => m_Starting = Task.Run(Start);

    /// <summary>The disk may be full, for one: the loading screen waits until the server is there.</summary>
    private void AskForRetry(string reason) =>
        ErrorWindow.Show(Texts.Get("SYSTEM_DATA_UNREADABLE"), Texts.Get("SYSTEM_DIALOG_ATTENTION"), reason, Begin);

    private LocalServer Start()
    {
        try
        {
            LocalServer server = LocalServer.Start(new LocalServerOptions
            {
                DataFolder = m_Host.Options.DataFolder,
                ContentFolder = Folders.Content,
                IsForDevelopers = m_IsForDevelopers,
                LetterSent = page => m_Host.Post(() => ShowLetter(page)),
            });
            m_Host.Post(() => NetworkConfig.Server = server.Address);
            return server;
        }
        catch (Exception exception)
        {
            // What closes the program also ends a server that is still starting.
            if (!m_Host.IsQuitRequested)
            {
                Log.Failure(null, nameof(LocalServer), exception);
                m_Host.Post(() => AskForRetry(exception.Message));
            }

            throw;
        }
    }
}
