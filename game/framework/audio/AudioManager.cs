using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace Fwk.Audio;

/// <summary>Plays single clips by their paths, beside the sheets of <see cref="KitAudioManager"/>.</summary>
public sealed class AudioManager : SingletonBehaviour<AudioManager>
{
    private readonly List<GameObject> m_ObjectList = [];

    /// <summary>Starts a clip as soon as it is loaded.</summary>
    /// <param name="directoryname">Such as "Sounds/Field/".</param>
    /// <param name="filename">Such as "BGM_FIELD_01".</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="loop">Over and over, until it is stopped.</param>
    public AudioHandle Play(string directoryname, string filename, float volume, bool loop)
    {
        GameObject player = new("Audio", Transform);
        m_ObjectList.Add(player);
        AudioHandle handle = player.AddComponent<AudioHandle>();
        handle.Play(directoryname, filename, volume, loop, StopCallback);
        return handle;
    }

    protected override void OnDestroySingleton()
    {
        m_ObjectList.ForEach(static player => player.Destroy());
        m_ObjectList.Clear();
    }

    private void StopCallback(GameObject player)
    {
        m_ObjectList.Remove(player);
        player.Destroy();
    }
}
