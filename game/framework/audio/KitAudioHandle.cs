using Engine;

namespace Fwk.Audio;

/// <summary>A cue that was started, until it is over.</summary>
public sealed class KitAudioHandle(string name, string sheetName, ushort[] categories, uint playBack) : IKitAudioHandle
{
    private bool m_IsStopped;

    public string name { get; } = name;

    public string sheetName { get; } = sheetName;

    public ushort[] categories { get; } = categories;

    public uint playBack { get; } = playBack;

    /// <summary>At once, without the time that music takes to end.</summary>
    public void Stop()
    {
        m_IsStopped = true;
        EngineHost.Current.Sound.Stop(playBack, isAtOnce: true);
    }

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    private void SetPaused(bool isPaused)
    {
        if (!m_IsStopped)
        {
            EngineHost.Current.Sound.Pause(playBack, isPaused);
        }
    }
}
