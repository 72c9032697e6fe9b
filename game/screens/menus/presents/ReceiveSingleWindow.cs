using System;
using App.UI;
using Engine;

namespace App.Sequence.PresentBox;

/// <summary>Tells what became of one present. Where the bag is full it asks whether to make it larger.</summary>
public sealed class ReceiveSingleWindow : ReceiveWindow
{
    [Authored] private GameObject m_CloseButton = null!;
    [Authored] private GameObject m_YesButton = null!;
    [Authored] private GameObject m_NoButton = null!;
    [Authored] private PresentLabel m_Label = null!;
    [Authored] private Text m_TextDescription = null!;

    /// <summary>Shows only where something went wrong.</summary>
    [Authored] private GameObject m_Warning = null!;
    private Action? m_OnYes;

    public enum SelectionMode
    {
        Close = 0,
        YesNo = 1,
    }

    /// <param name="work">The present.</param>
    /// <param name="description">What became of it.</param>
    /// <param name="mode">Only tells, or asks.</param>
    /// <param name="onYes">Runs at Yes, before the window closes.</param>
    public void Show(PresentWork work, string description, SelectionMode mode, Action? onYes)
    {
        bool isFailure = !work.isReceived;
        Open(isFailure ? SoundSetting.Type.Info : SoundSetting.Type.Fanfare);
        m_OnYes = onYes;
        m_Label.Setup(work);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, description);
        m_Warning.SetActive(isFailure);
        m_YesButton.SetActive(mode == SelectionMode.YesNo);
        m_NoButton.SetActive(mode == SelectionMode.YesNo);
        m_CloseButton.SetActive(mode == SelectionMode.Close);
    }

    public void OnClickYes() => Decide(m_OnYes);
}
