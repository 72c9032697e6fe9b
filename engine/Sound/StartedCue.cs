namespace Engine;

/// <summary>What the main loop knows of one cue that was started.</summary>
internal sealed class StartedCue(uint id, Playback playback, SoundSource source)
{
    public uint Id => id;

    public Playback Playback => playback;

    public Score Score => playback.Score;

    public SoundSource Source => source;

    /// <summary>Seconds by the clock, from which its end follows with and without a device.</summary>
    public double Played { get; set; }
}
