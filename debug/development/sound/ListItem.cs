/*
 * Shows the name of one cue in the list and gives that cue to onClick when clicked, so Setup has
 * to come before the first click.
 */
using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.Development.SoundTest;

/// <summary>A cue to play, with a mark on the current one.</summary>
public sealed class ListItem : Component
{
    [Authored] private Text m_TextName = null!;
    [Authored] private Image m_ImageSelect = null!;
    private App.Data.Sound m_Sound = null!;

    public Action<App.Data.Sound>? onClick { private get; set; }

    public void Setup(App.Data.Sound sound, bool isCurrent)
    {
        m_Sound = sound;
        m_TextName.Content = sound.cueName;
        m_ImageSelect.Enabled = isCurrent;
    }

    public void OnClickItem() => onClick.Call(m_Sound);
}
