using System;
using App.UI;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>A panel that lies over the list of settings, under a title of its own.</summary>
public sealed class OptionView : Component
{
    [Authored] private TweenWindow m_TweenWindow = null!;
    [Authored] private string m_TitleId = "";

    public string title => Texts.Get(m_TitleId);

    public void Open(Action onOpened)
    {
        GameObject.SetActive(true);
        SoundSetting.PlaySound(SoundSetting.Type.Open);
        m_TweenWindow.Open(onOpened);
    }

    public void Close(Action onClosed)
    {
        SoundSetting.PlaySound(SoundSetting.Type.Close);
        m_TweenWindow.Close(() =>
        {
            GameObject.SetActive(false);
            onClosed();
        });
    }
}
