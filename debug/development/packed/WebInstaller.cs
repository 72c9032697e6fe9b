using System.Collections.Generic;
using System.Linq;
using App.Network;
using Engine;
using Fwk.Network;

namespace App.PackedFile;

/// <summary>Downloads files, a few at once, and tells how far it is. What fails waits until it is tried again.</summary>
public sealed class WebInstaller : Component
{
    private const float TimeoutTime = 120;

    private readonly List<Connector> m_Installers = [];
    private readonly Dictionary<Connector, UriAndFilePath> m_Installing = [];
    private readonly List<UriAndFilePath> m_Waiting = [];
    private readonly List<UriAndFilePath> m_Failed = [];
    private readonly List<WebRequest> m_Stopping = [];
    private readonly InstallHandle m_installHandle;
    private bool m_IsStarted;

    public WebInstaller()
    {
        m_installHandle = new InstallHandle(this);
    }

    public enum Status
    {
        Stop,
        Busy,
        Complete,

        /// <summary>One has failed while others still come.</summary>
        ErrorOccured,

        /// <summary>What could come is there, and something is missing.</summary>
        ErrorStopped,

        /// <summary>What was coming is being given up.</summary>
        StopProcessing,
    }

    /// <summary>Of an installation with nothing to install, or with nobody who could: before <see cref="SetUp"/>.</summary>
    public static InstallHandle NullHandle => new(null);

    public Status status
    {
        get
        {
            bool isBusy = m_IsStarted && m_Installing.Count + m_Waiting.Count > 0;
            return !m_IsStarted && m_Stopping.Exists(static request => !request.isDone) ? Status.StopProcessing
                : m_Failed.Count > 0 ? (isBusy ? Status.ErrorOccured : Status.ErrorStopped)
                : isBusy ? Status.Busy
                : m_IsStarted ? Status.Complete : Status.Stop;
        }
    }

    /// <summary>How many files come after those that come now.</summary>
    public int waitingInstallCount => m_Waiting.Count;

    /// <summary>What comes now, or would if it hadn't failed.</summary>
    public UriAndFilePath? context => m_Installing.Values.Concat(m_Failed).FirstOrDefault();

    /// <summary>The share of it that has come; 1 when all is there.</summary>
    public float progress => status == Status.Complete ? 1
        : (m_Installing.Keys.FirstOrDefault()?.webRequest?.downloadHandler as DownloadHandlerFile)?.GetProgress() ?? 0;

    /// <param name="numInstaller">How many files come at once.</param>
    public void SetUp(int numInstaller)
    {
        for (int i = 0; i < numInstaller; i++)
        {
            m_Installers.Add(new GameObject($"Installer {i}", Transform).AddComponent<Connector>());
        }
    }

    /// <summary>Adds files to what is to come, each place on the disk once. One that has failed comes anew.</summary>
    public InstallHandle Install(IReadOnlyList<UriAndFilePath> uriAndFileList)
    {
        if (uriAndFileList.Count == 0 || m_Installers.Count == 0)
        {
            return NullHandle;
        }

        m_Failed.RemoveAll(failed => uriAndFileList.Any(file => file.installPath == failed.installPath));
        m_Waiting.AddRange(uriAndFileList.ExceptBy(m_Waiting.Concat(m_Installing.Values).Select(file => file.installPath), file => file.installPath));
        m_IsStarted = true;
        return m_installHandle;
    }

    /// <summary>Asks again for what has failed.</summary>
    public void Retry()
    {
        Stop();
        m_Waiting.AddRange(m_Failed);
        m_Failed.Clear();
        m_IsStarted = true;
    }

    /// <summary>What was coming comes anew after a <see cref="Retry"/>.</summary>
    public void Stop()
    {
        m_IsStarted = false;
        m_Stopping.RemoveAll(static request => request.isDone);
        m_Stopping.AddRange(m_Installers.Select(static installer => installer.webRequest).OfType<WebRequest>());
        m_Installers.ForEach(static installer => installer.Dispose());
        m_Waiting.InsertRange(0, m_Installing.Values);
        m_Installing.Clear();
    }

    protected override void OnUpdate()
    {
        while (m_IsStarted && m_Waiting.Count > 0 && m_Installers.Find(installer => !installer.connecting) is { } free)
        {
            UriAndFilePath file = m_Waiting[0];
            m_Waiting.RemoveAt(0);
            m_Installing.Add(free, file);
            free.Connect(
                Connector.Method.File,
                file.uri,
                RequestHeader.CreateCommonHeader(null),
                TimeoutTime,
                _ => m_Installing.Remove(free),
                _ =>
                {
                    m_Installing.Remove(free);
                    m_Failed.Add(file);
                },
                path: file.installPath);
        }
    }
}
