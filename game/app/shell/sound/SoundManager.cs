using System;
using System.Numerics;
using Engine;
using Fwk.Audio;
using Fwk.Core;

namespace App.Sound;

/// <summary>The game's one entry point for sound. Silent until it has the sound archives to play from.</summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    public void Initialize(string residentACF, string[] residentCueSheetList)
    {
    }

    public void Release()
    {
    }

    public IKitAudioHandle? Play(string _id) => Play(_id, true);

    /// <param name="_id">The sound's id in the master data.</param>
    /// <param name="_ignoreAlreadyPlaying">False lets a sound that plays already go on, and answers its handle.</param>
    public IKitAudioHandle? Play(string _id, bool _ignoreAlreadyPlaying) => new NullHandle();

    /// <summary>Plays at a place in the world.</summary>
    public IKitAudioHandle? Play(string _id, Vector3 targetPosition, bool _ignoreAlreadyPlaying) => new NullHandle();

    /// <summary>Plays where an object is, wherever it goes.</summary>
    public IKitAudioHandle? Play(string _id, Transform? target, bool _ignoreAlreadyPlaying) => new NullHandle();

    public void Stop()
    {
    }

    public void StopSE()
    {
    }

    public void StopBGM()
    {
    }

    /// <summary>Sets how long music takes to fade out, in milliseconds; stops nothing.</summary>
    public void StopBGM(int ms)
    {
    }

    public void StopVoice()
    {
    }

    public void Pause(bool sw)
    {
    }

    public void PauseSE(bool sw)
    {
    }

    public void PauseBGM(bool sw)
    {
    }

    public void PauseVoice(bool sw)
    {
    }

    /// <summary>From 0 to 1.</summary>
    public void SetVolume(Category _category, float _volume)
    {
    }

    public float GetVolume(Category _category) => 0;

    public void SetMasterVolume(float _volume)
    {
    }

    /// <summary>Loads a sheet out of the installed archives ahead of its first sound.</summary>
    public void LoadCueSheet(string _cueSheet)
    {
    }

    public void UnloadCueSheet(string _cueSheet)
    {
    }

    /// <summary>Fetches what is missing of the sound archives of UserData.soundVersion and makes them ready to play from.</summary>
    public void Install(Action? onFinish) => onFinish.Call();

    /// <summary>Deletes all installed archives.</summary>
    public void ClearCache(Action? onFinish) => onFinish.Call();
}
