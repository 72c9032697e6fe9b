/*
 * Shows the progress of the boot in one of two ways, settled by the model's full download mode.
 * Ordinarily the slider and its text count the files; in full download mode those are invisible
 * and a separate window counts instead. The controller calls SetLoading while it waits, then
 * SetCompleteFullDownload, and polls fullDownloadDecide to go on. Setup has to come before these,
 * as they read the model.
 */
using System.Globalization;
using App.General;
using App.UI;
using Engine;

namespace App.Sequence.Loading;

/// <summary>Shows each step and how much of the download is done. A full download has a window of its own in place of that.</summary>
public sealed class View : ScreenView
{
    [Authored] private Animator m_AnimatorLoading = null!;
    [Authored] private GameObject m_Loading = null!;
    [Authored] private Localize m_LocalizeMessage = null!;
    [Authored] private Slider m_SliderLoading = null!;
    [Authored] private Text m_TextLoading = null!;
    [Authored] private CanvasGroup m_LoadingRootCanvasGroup = null!;
    private Model m_Model = null!;
    private int m_LoadingNumerator;
    private int m_LoadingDenominator;

    /// <summary>The step of the download may end: the player has seen that all is there.</summary>
    public bool fullDownloadDecide { get; private set; }

    public void Setup(Model model)
    {
        m_Model = model;
        SystemUI.SetVisibleConnectingIcon(false);
        if (model.isFullDownloadMode)
        {
            // Only made transparent, so later calls for the message and the animation needn't ask
            // for the mode.
            m_LoadingRootCanvasGroup.Alpha = 0;
            FullDownloadWindowBox.Show(
                null, null, OnClickInterruption, OnClickRestartYes, OnClickInterruption, OnClickClose, FullDownloadWindowBox.State.DLProgress);
        }
    }

    public void ActivateLoading() => m_Loading.SetActive(true);

    /// <summary>Moves while there is nothing to count.</summary>
    public void SetLoadingAnimation(bool isPlaying) => m_AnimatorLoading.SetTrigger(isPlaying ? "Play" : "Stop");

    public void ShowMessage(string localizeId) => m_LocalizeMessage.id = localizeId;

    public void ShowGameInstruction()
    {
        if (!m_Model.isFullDownloadMode)
        {
            GameInstruction.Show();
        }
    }

    public void SetLoading(int numerator, int denominator)
    {
        // This is called at each check of the wait, so equal counts leave before any text is
        // built. Both fields begin at 0, so a first 0 of 0 changes nothing.
        if (numerator == m_LoadingNumerator && denominator == m_LoadingDenominator)
        {
            return;
        }

        m_LoadingNumerator = numerator;
        m_LoadingDenominator = denominator;
        if (m_Model.isFullDownloadMode)
        {
            FullDownloadWindowBox.instance?.SetDownloadProgress(numerator, denominator);
            return;
        }

        // The maximum goes first, so that a value beyond the old range isn't held back by it.
        m_SliderLoading.MaxValue = denominator;
        m_SliderLoading.Value = numerator;
        m_TextLoading.Content = string.Create(CultureInfo.InvariantCulture, $"{numerator}/{denominator}");
    }

    public void SetCompleteFullDownload()
    {
        // True at once in the ordinary mode; in full download mode it stays false until
        // OnClickClose.
        fullDownloadDecide = !m_Model.isFullDownloadMode;
        if (m_Model.isFullDownloadMode)
        {
            SetWindowState(FullDownloadWindowBox.State.CompleteFullDownload);
        }
    }

    /// <summary>Goes with all that it has opened. The instruction stays up on the way to the title, but not after a reset.</summary>
    public void End()
    {
        // Brings back the icon that Setup has hidden.
        SystemUI.SetVisibleConnectingIcon(true);
        // m_Model is null if the screen goes before Setup; the pattern then fails and the window
        // is left alone.
        if (m_Model is { isFullDownloadMode: true })
        {
            FullDownloadWindowBox.DestroyInstance();
            if (AppManager.instance is { enableGame: true })
            {
                // ShowGameInstruction left it out in this mode, so it appears only now that the
                // window is gone.
                GameInstruction.Show();
            }
        }

        Destroy();
    }

    /// <summary>
    /// Hidden until the boot calls ActivateLoading.
    /// </summary>
    protected override void OnCreate() => m_Loading.SetActive(false);

    private static void SetWindowState(FullDownloadWindowBox.State state) => FullDownloadWindowBox.instance?.SetState(state);

    /// <summary>
    /// Leaves fullDownloadDecide alone, so an interruption doesn't send the boot on to the next
    /// step.
    /// </summary>
    private static void OnClickInterruption()
    {
        SetWindowState(FullDownloadWindowBox.State.End);
        AppManager.instance?.HotReset();
    }

    private static void OnClickRestartYes() => SetWindowState(FullDownloadWindowBox.State.DLProgress);

    private void OnClickClose()
    {
        SetWindowState(FullDownloadWindowBox.State.End);
        // Ends the last wait of the controller's download step.
        fullDownloadDecide = true;
    }
}
