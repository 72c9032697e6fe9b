using System;
using Engine;
using Fwk.Core;

namespace Fwk.Audio;

/// <summary>Plays one clip, and tells when it is over.</summary>
public sealed class AudioHandle : Component
{
    private SoundSource? m_AudioSource;
    private AudioClip? m_Clip;
    private bool m_IsLoop;
    private Action<GameObject>? m_OnStop;

    public enum Status
    {
        None = 0,
        Prepare = 1,
        Play = 1,
        Pause = 2,
        Stop = 3,
        Max = 4,
    }

    public Status status { get; private set; }

    /// <param name="directoryname">Such as "Sounds/Field/".</param>
    /// <param name="filename">Such as "BGM_FIELD_01".</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="loop">Over and over, until it is stopped.</param>
    /// <param name="onStop">Gets the handle's object when the clip has ended, was stopped or doesn't exist.</param>
    public void Play(string directoryname, string filename, float volume, bool loop, Action<GameObject>? onStop)
    {
        m_OnStop = onStop;
        Resource.Resource.Load<AudioClip>(directoryname + filename, true, clip =>
        {
            m_Clip = clip;
            if (clip is null)
            {
                End();
            }

            Play(volume, loop);
        });
    }

    /// <summary>From the beginning.</summary>
    public void Play(float volume, bool loop)
    {
        if (HasData())
        {
            m_AudioSource!.Volume = volume;
            m_AudioSource.Play(m_Clip!, loop);
            m_IsLoop = loop;
            status = Status.Play;
        }
    }

    /// <summary>Plays a clip that somebody else has loaded, once.</summary>
    public void OnLoadedAudioData(AudioClip? asset)
    {
        if (asset is not null)
        {
            m_Clip = asset;
            Play(1, false);
        }
    }

    public void Stop()
    {
        status = Status.Stop;
        End();
    }

    public bool IsPlaying() => HasData() && m_AudioSource!.IsPlaying;

    public bool IsLoop() => HasData() && m_IsLoop;

    /// <summary>The clip is here and not over.</summary>
    public bool HasData() => !m_AudioSource.IsNull() && m_Clip is not null;

    protected override void OnCreate()
    {
        m_AudioSource = GameObject.AddComponent<SoundSource>();
        m_AudioSource.CrossFade = 0;
    }

    protected override void OnUpdate()
    {
        if (status == Status.Play && !IsPlaying())
        {
            End();
        }
    }

    /// <summary>Nothing sounds while the game is in the background.</summary>
    protected override void OnPause(bool paused)
    {
        if (!m_AudioSource.IsNull())
        {
            m_AudioSource.IsPaused = paused;
        }
    }

    protected override void OnDestroy() => Utilities.Destroy(m_AudioSource);

    /// <summary>Once: nothing plays here any more.</summary>
    private void End()
    {
        if (m_AudioSource.IsNull())
        {
            return;
        }

        m_AudioSource.Destroy();
        m_AudioSource = null;
        if (m_OnStop is { } onStop)
        {
            Guard.Call(onStop, GameObject, this);
        }

        status = Status.None;
    }
}
