namespace App.PackedFile;

/// <summary>How far an installation is, for whoever has asked for it. Without an installer there is none.</summary>
public sealed class InstallHandle(WebInstaller? webInstaller)
{
    public bool isValid => webInstaller is not null;

    public WebInstaller.Status installStatus => webInstaller?.status ?? WebInstaller.Status.Stop;

    /// <inheritdoc cref="WebInstaller.waitingInstallCount"/>
    public int waitingInstallCount => webInstaller?.waitingInstallCount ?? 0;

    /// <inheritdoc cref="WebInstaller.context"/>
    public UriAndFilePath? context => webInstaller?.context;

    /// <inheritdoc cref="WebInstaller.progress"/>
    public float progress => webInstaller?.progress ?? 0;

    /// <inheritdoc cref="WebInstaller.Retry"/>
    public void Retry() => webInstaller?.Retry();

    /// <inheritdoc cref="WebInstaller.Stop"/>
    public void Stop() => webInstaller?.Stop();
}
