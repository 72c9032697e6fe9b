/*
 * Keeps what the sound screen plays: the current cue, the state, and a handle for each cue begun
 * here. Outside solo, pausing and stopping go to SoundManager as a whole; in solo they go to the
 * one handle in m_CurrentAudioHandle. KitAudioManager reports an ended handle to OnAudioStopped,
 * which takes it off the list and, in solo, resets the state. OnCreate remembers the volumes and
 * subscribes, and OnDestroy undoes both.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using App.Sound;
using Engine;
using Fwk.Audio;

namespace App.Sequence.Development.SoundTest;

/// <summary>Plays cues: like the game, any number at once; or solo, where one is followed to its end.</summary>
public sealed class Model : Component
{
    private readonly List<PlayingAudio> m_PlayingAudioList = [];
    private IKitAudioHandle? m_CurrentAudioHandle;
    private float m_SEVolume;
    private float m_BGMVolume;

    public enum State
    {
        PLAY,
        PAUSE,
        STOP,
    }

    /// <summary>A cue that played solo has ended by itself.</summary>
    public event Action? onAutoStopped;

    /// <summary>All cues, in the table's order.</summary>
    public IReadOnlyList<App.Data.Sound> soundList { get; private set; } = [];

    /// <summary>What was begun here and hasn't ended.</summary>
    public IReadOnlyList<PlayingAudio> playingAudioList => m_PlayingAudioList;

    public App.Data.Sound? currentSound { get; private set; }

    public State state { get; private set; } = State.STOP;

    public bool isSolo { get; private set; }

    public void SetCurrentSound(App.Data.Sound sound)
    {
        currentSound = sound;
        if (isSolo)
        {
            // Besides silencing the old cue this turns PAUSE into STOP, so that Play begins the
            // new cue instead of resuming the old one.
            Stop();
        }

        Play();
    }

    public void Play()
    {
        if (currentSound is null)
        {
            return;
        }

        // Going on after a pause adds no handle; the cues on the list are the same ones as before.
        if (state == State.PAUSE)
        {
            Pause(false);
        }
        else
        {
            if (isSolo)
            {
                m_CurrentAudioHandle?.Stop();
            }

            m_CurrentAudioHandle = SoundManager.instance.Play(currentSound.id);
            if (m_CurrentAudioHandle is not null)
            {
                m_PlayingAudioList.Add(new PlayingAudio(m_CurrentAudioHandle, currentSound));
            }
        }

        state = State.PLAY;
    }

    public void Pause()
    {
        if (state == State.PLAY)
        {
            Pause(true);
            state = State.PAUSE;
        }
    }

    public void Stop()
    {
        if (isSolo)
        {
            IKitAudioHandle? playing = m_CurrentAudioHandle;
            // Forgotten before it is stopped, so that OnAudioStopped doesn't recognise it and take
            // a stop by hand for a cue that ended by itself.
            m_CurrentAudioHandle = null;
            playing?.Stop();
        }
        else
        {
            SoundManager.instance.Stop();
        }

        state = State.STOP;
    }

    public void Next() => Turn(1);

    public void Prev() => Turn(-1);

    /// <summary>What plays in the one way ends before the other begins.</summary>
    public void ChangeSolo(bool value)
    {
        if (isSolo != value)
        {
            // Has to come before the flag changes, because Stop goes by isSolo to choose between
            // the one handle and everything.
            Stop();
            isSolo = value;
        }
    }

    /// <summary>The game's own settings stay as they are.</summary>
    public void ChangeVolume(Category category, float volume)
    {
        EngineHost.Current.Preferences.SetFloat($"{category}", volume);
        SoundManager.instance.SetVolume(category, volume);
    }

    protected override void OnCreate()
    {
        // Without a database or its table the list is empty, and Next and Prev do nothing.
        soundList = [.. Database.instance?.soundDictionary?.Values ?? Enumerable.Empty<App.Data.Sound>()];
        SoundManager.instance.Stop();
        m_SEVolume = SoundManager.instance.GetVolume(Category.SE);
        m_BGMVolume = SoundManager.instance.GetVolume(Category.BGM);
        KitAudioManager.instance!.onAudioStopped += OnAudioStopped;
    }

    /// <summary>The game sounds as before. What still plays may end, but nobody could let a paused cue go on.</summary>
    protected override void OnDestroy()
    {
        // With the manager already gone, unsubscribing and restoring the volumes are both skipped.
        if (KitAudioManager.instance is { } manager)
        {
            manager.onAudioStopped -= OnAudioStopped;
            SoundManager.instance.SetVolume(Category.SE, m_SEVolume);
            SoundManager.instance.SetVolume(Category.BGM, m_BGMVolume);
            if (state == State.PAUSE)
            {
                Stop();
            }

            SoundManager.instance.Pause(false);
        }
    }

    private void OnAudioStopped(KitAudioHandle handle)
    {
        // Compared by reference, since the same cue can be on the list several times and only the
        // playing that ended may go.
        m_PlayingAudioList.RemoveAll(playing => ReferenceEquals(playing.handle, handle));
        // Outside solo the end of one cue says nothing about the others, so the state stays.
        if (isSolo && ReferenceEquals(handle, m_CurrentAudioHandle))
        {
            m_CurrentAudioHandle = null;
            state = State.STOP;
            onAutoStopped?.Invoke();
        }
    }

    /// <summary>
    /// Acts on the sound only; the callers set the state.
    /// </summary>
    private void Pause(bool value)
    {
        if (!isSolo)
        {
            SoundManager.instance.Pause(value);
        }
        else if (value)
        {
            m_CurrentAudioHandle?.Pause();
        }
        else
        {
            m_CurrentAudioHandle?.Resume();
        }
    }

    private void Turn(int step)
    {
        int index = soundList.ToList().FindIndex(sound => sound == currentSound);
        // The index is -1 when no cue has been chosen yet. The check also keeps an empty list from
        // reaching the division by its count.
        if (index >= 0)
        {
            // Adding the count keeps the sum from going negative, so the ends join: with 3 cues,
            // index 0 and step -1 give 2, and index 2 and step 1 give 0.
            SetCurrentSound(soundList[(index + step + soundList.Count) % soundList.Count]);
        }
    }

    /// <param name="handle">Of the one time that it plays.</param>
    /// <param name="sound">What plays.</param>
    public sealed record PlayingAudio(IKitAudioHandle handle, App.Data.Sound sound);
}
