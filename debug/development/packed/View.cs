using Engine;

namespace App.Sequence.Development.PackedFileTest;

/// <summary>Download after a question, delete, and how far it is.</summary>
public sealed class View : ScreenView
{
    [Authored] private Button m_DownloadButton = null!;
    [Authored] private Button m_DeleteButton = null!;
    [Authored] private Slider m_DownloadSlider = null!;
    [Authored] private Text m_DownloadProgress = null!;
    [Authored] private Text m_DownloadStatus = null!;
    [Authored] private GameObject m_Window = null!;

    private Model m_Model = null!;
    private Status? m_Shown;

    public void Setup(Model model) => m_Model = model;

    public void OnClickDownload() => m_Window.SetActive(true);

    public void OnClickDownloadYes()
    {
        m_Model.Install();
        m_Window.SetActive(false);
    }

    public void OnClickDownloadNo() => m_Window.SetActive(false);

    public void OnClickDeleteDLC() => m_Model.Uninstall();

    protected override void OnUpdate()
    {
        if (m_Model.IsNull() || m_Shown == m_Model.status)
        {
            return;
        }

        m_Shown = m_Model.status;
        bool isComplete = m_Shown == Status.COMPLETE;
        m_DownloadSlider.Value = isComplete ? 1 : 0;
        m_DownloadProgress.Content = isComplete ? "100%" : "0%";
        m_DownloadStatus.Content = m_Shown.ToString()!;
        m_DownloadButton.Interactable = !m_Model.isBusy;
        m_DeleteButton.Interactable = m_Shown is Status.COMPLETE or Status.NONE;
    }
}
