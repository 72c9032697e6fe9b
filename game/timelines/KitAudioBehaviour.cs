using App.Sound;
using Engine;
using Fwk.Audio;

namespace App.Timeline;

/// <summary>Plays a sound when playing comes to it.</summary>
public sealed class KitAudioBehaviour : TimelineClip
{
    /// <summary>A sound's id in the master data.</summary>
    [Authored] private string m_Id = "";

    /// <summary>It ends with the clip.</summary>
    [Authored] private bool m_SyncClipLength;

    private IKitAudioHandle? m_AudioHandle;

    protected override void OnEnter()
    {
        if (m_Id.Length > 0)
        {
            m_AudioHandle?.Stop();
            m_AudioHandle = SoundManager.instance.Play(m_Id, true);
        }
    }

    protected override void OnLeave()
    {
        if (m_SyncClipLength)
        {
            m_AudioHandle?.Stop();
        }
    }
}
