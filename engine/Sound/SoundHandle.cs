namespace Engine;

public enum SoundStatus
{
    /// <summary>Its samples are still being made.</summary>
    Preparing = 1,
    Playing = 2,
    Removed = 3,
}

/// <summary>One cue that was started.</summary>
public sealed class SoundHandle
{
    internal SoundHandle(Cue cue, Transform? place)
    {
        Cue = cue;
        Place = place;
    }

    public Cue Cue { get; }

    /// <summary>Missing until the device has samples to play, or for good when there is no device.</summary>
    internal float[]? Samples { get; set; }

    /// <summary>What it sounds from; none is everywhere.</summary>
    internal Transform? Place { get; }

    /// <summary>Seconds played by the clock, from which its status follows with and without a device.</summary>
    internal double Played { get; set; }

    /// <summary>The next sample for the device.</summary>
    internal int Position { get; set; }

    internal float Left { get; set; }

    internal float Right { get; set; }

    public SoundStatus Status { get; internal set; } = SoundStatus.Preparing;

    public bool IsPaused { get; set; }

    public void Stop() => Status = SoundStatus.Removed;
}
