using Fwk.Core;

namespace App.Sound;

/// <summary>The game's one entry point for sound. Silent until it has the sound archives to play from.</summary>
public sealed class SoundManager : Singleton<SoundManager>
{
    public void Play(string _id)
    {
    }
}
