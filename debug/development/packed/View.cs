/*
 * Shows the state of the model and passes the buttons on to it. The download button only opens the
 * window with the question; yes begins the installation and no just closes the window. OnUpdate
 * polls the model and touches the widgets only when something differs from m_Shown. Until Setup
 * has given the model, updates do nothing.
 */
using System.IO;
using Engine;

namespace App.Sequence.Development.PackedFileTest;

/// <summary>Download after a question, try again, delete, and how far it is.</summary>
public sealed class View : ScreenView
{
    [Authored] private Button m_DownloadButton = null!;
    [Authored] private Button m_DeleteButton = null!;
    [Authored] private Button m_RetryButton = null!;
    [Authored] private Slider m_DownloadSlider = null!;
    [Authored] private Text m_DownloadFile = null!;
    [Authored] private Text m_DownloadProgress = null!;
    [Authored] private Text m_DownloadStatus = null!;
    [Authored] private GameObject m_Window = null!;

    private Model m_Model = null!;
    /// <summary>
    /// Null until the first pass, so the first comparison differs and fills in the widgets.
    /// </summary>
    private (Status Status, string? File, float Progress)? m_Shown;

    public void Setup(Model model) => m_Model = model;

    public void OnClickDownload() => m_Window.SetActive(true);

    public void OnClickDownloadYes()
    {
        m_Model.Install();
        m_Window.SetActive(false);
    }

    public void OnClickDownloadNo() => m_Window.SetActive(false);

    public void OnClickDeleteDLC() => m_Model.Uninstall();

    public void OnClickRetry() => m_Model.Retry();

    protected override void OnUpdate()
    {
        if (m_Model.IsNull())
        {
            return;
        }

        (Status status, string? file, float progress) = (m_Model.status, m_Model.installHandle.context?.installPath, m_Model.GetInstallProgress());
        if (m_Shown == (status, file, progress))
        {
            return;
        }

        m_Shown = (status, file, progress);
        m_DownloadSlider.Value = progress;
        // The cast cuts off instead of rounding: 0.999 gives 99%, not 100%.
        m_DownloadProgress.Content = $"{(int)(progress * 100)}%";
        m_DownloadStatus.Content = $"{status}";
        // Without a file the path is null, GetFileName returns null too, and the label is emptied.
        m_DownloadFile.Content = Path.GetFileName(file) ?? "";
        m_DownloadButton.Interactable = status is Status.NONE or Status.COMPLETE or Status.REMOVED;
        m_DeleteButton.Interactable = status is Status.COMPLETE or Status.NONE;
        // In ERROR this is the only one of the three that is open, matching the model, which
        // refuses the other two.
        m_RetryButton.Interactable = status == Status.ERROR;
    }
}
