using System;
using System.Numerics;
using App.UI;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>A panel that lies over the list of settings, under a title of its own.</summary>
public sealed class OptionView : Component
{
    [Authored] private TweenWindow m_TweenWindow = null!;
    [Authored] private string m_TitleId = "";

    /// <summary>Whatever part of the panel was read last, it begins at the top again.</summary>
    [Authored] private bool m_AutoResetScroll = true;

    /// <summary>Of a panel that is longer than the screen.</summary>
    [Authored] private ScrollRect? m_ScrollRect;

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

    protected override void OnDisable()
    {
        if (m_AutoResetScroll)
        {
            m_ScrollRect?.NormalizedPosition = Vector2.One;
        }
    }
}
