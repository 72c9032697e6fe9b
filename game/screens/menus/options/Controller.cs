using App.General;
using App.UI;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>Does what takes a dialog of its own: the back-up of the account, the full download, and the copy of the user's id.</summary>
public sealed class Controller : Component
{
    /// <summary>Seconds for which the game tells that the id was copied.</summary>
    [Authored] private float m_ShowMessageTime = 0.5f;

    private Model m_Model = null!;

    /// <summary>The dialog of the back-up is open.</summary>
    private bool m_Lock;

    public void Setup(Model model, View view)
    {
        m_Model = model;
        view.onClickCopyUserID += OnClickCopyUserID;
        view.onClickBackUp += BackupData;
        view.onClickFullDownload += OnClickFullDownload;
    }

    public void OnClickCopyUserID()
    {
        Clipboard.SetText(m_Model.userId);
        AutoCloseMessageBox.Show(Texts.Get("OPTION_USER_ID_COPY"), m_ShowMessageTime);
    }

    public void BackupData()
    {
        if (!m_Lock)
        {
            m_Lock = true;
            BackingUpData.Execute(Unlock, Unlock);
        }
    }

    /// <summary>Only its question belongs to this screen: the download itself begins with the game's next start.</summary>
    public void OnClickFullDownload() => FullDownloadWindowBox.Show(
        OnClickFDAboutYes,
        OnClickFDAboutNo,
        OnClickFDInterruption,
        OnClickFDReStartYes,
        OnClickFDReStartNo,
        OnClickFDCompleteClose,
        FullDownloadWindowBox.State.ShowAbout);

    protected override void OnDestroy()
    {
        BackingUpData.Dispose();
        FullDownloadWindowBox.DestroyInstance();
    }

    private static void OnClickFDAboutYes()
    {
        if (AppManager.instance is { } game)
        {
            game.loadAssetBundleAll = true;
            game.HotReset();
        }
    }

    private static void OnClickFDAboutNo() => SetState(FullDownloadWindowBox.State.End);

    private static void OnClickFDInterruption() => SetState(FullDownloadWindowBox.State.Interruption);

    private static void OnClickFDReStartYes() => SetState(FullDownloadWindowBox.State.DLProgress);

    private static void OnClickFDReStartNo() => SetState(FullDownloadWindowBox.State.End);

    private static void OnClickFDCompleteClose() => SetState(FullDownloadWindowBox.State.End);

    private static void SetState(FullDownloadWindowBox.State state) => FullDownloadWindowBox.instance?.SetState(state);

    private void Unlock() => m_Lock = false;
}
