using Engine;
using Fwk.Audio;

namespace App.Sound;

/// <summary>Plays one sound when a control or an animation of its template says so: from where its object is, or from everywhere.</summary>
public sealed class SoundPreview : Component
{
    [Authored] private string m_SoundID = "SE_APPEAR_MONS_3D";
    [Authored] private bool m_Is3D = true;

    private IKitAudioHandle? m_AudioHandle;

    public void Setup(string soundId, bool is3D) => (m_SoundID, m_Is3D) = (soundId, is3D);

    /// <summary>From the beginning; what it has played before ends.</summary>
    public void Play()
    {
        if (m_SoundID.Length > 0)
        {
            Stop();
            m_AudioHandle = m_Is3D ? SoundManager.instance.Play(m_SoundID, Transform, true) : SoundManager.instance.Play(m_SoundID);
        }
    }

    public void Stop() => m_AudioHandle?.Stop();

    public void Pause() => m_AudioHandle?.Pause();

    public void Resume() => m_AudioHandle?.Resume();

    /// <summary>Nobody else could end a sound that goes on for ever, or is held.</summary>
    protected override void OnDestroy()
    {
        if (m_AudioHandle is { } playing && !EngineHost.Current.Sound.EndsByItself(playing.playBack))
        {
            Stop();
        }
    }
}
