/*
 * Drives the installation of the sound archives as a small state machine that the screen polls.
 * Install hands SoundManager two callbacks: Download, a coroutine that puts one archive through
 * the WebInstaller and mirrors its state in status, and Complete, which loads the cue sheets.
 * Uninstall clears the sound cache and ends in REMOVED. From ERROR only Retry leads on.
 */
using System.Collections;
using App.PackedFile;
using App.Sound;
using Engine;

namespace App.Sequence.Development.PackedFileTest;

/// <summary>Installs the sound archives and deletes them; neither while the other runs.</summary>
public sealed class Model : Component
{
    private static readonly string[] s_CueSheets = ["CueSheet_Common", "CueSheet_Battle", "CueSheet_Field"];

    private WebInstaller m_Installer = null!;

    public Status status { get; private set; }

    public bool isBusy => status is Status.INSTALLING or Status.UNINSTALLING;

    /// <summary>Of what was missing on the disk.</summary>
    public InstallHandle installHandle { get; private set; } = WebInstaller.NullHandle;

    public void Install()
    {
        // ERROR doesn't count as busy, but Download still waits in its loop then, so a second
        // installation is refused.
        if (isBusy || status == Status.ERROR)
        {
            return;
        }

        status = Status.INSTALLING;
        SoundManager.instance.Install(Complete, Download);
    }

    public void Retry()
    {
        if (status == Status.ERROR)
        {
            // The status isn't set here: the loop in Download sees the installer leave
            // ErrorStopped and goes back to INSTALLING.
            installHandle.Retry();
        }
    }

    public void Uninstall()
    {
        if (!isBusy && status != Status.ERROR)
        {
            status = Status.UNINSTALLING;
            SoundManager.instance.ClearCache(() => status = Status.REMOVED);
        }
    }

    /// <summary>1 when all is installed, else how much of the present archive has come.</summary>
    public float GetInstallProgress() => status switch
    {
        Status.COMPLETE => 1,
        Status.INSTALLING or Status.ERROR => installHandle.progress,
        _ => 0,
    };

    protected override void OnCreate()
    {
        m_Installer = GameObject.AddComponent<WebInstaller>();
        m_Installer.SetUp(1);
    }

    private void Complete()
    {
        foreach (string sheet in s_CueSheets)
        {
            SoundManager.instance.LoadCueSheet(sheet);
        }

        status = Status.COMPLETE;
    }

    private IEnumerator Download(UriAndFilePath archive)
    {
        // The file is queued before the handle comes back, so a Complete left by the archive
        // before can't end the loop at once.
        installHandle = m_Installer.Install([archive]);
        while (installHandle.installStatus != WebInstaller.Status.Complete)
        {
            status = installHandle.installStatus == WebInstaller.Status.ErrorStopped ? Status.ERROR : Status.INSTALLING;
            yield return null;
        }
    }
}
