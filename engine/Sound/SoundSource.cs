namespace Engine;

/// <summary>Where sounds come from: everywhere, or from its object's place in the world.</summary>
public sealed class SoundSource : Component
{
    /// <summary>From 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>It sounds from its object's place, which has room for one sound at a time.</summary>
    public bool IsPlaced { get; set; }

    /// <summary>Seconds in which what plays makes way for the next one; none lets them sound together.</summary>
    public float? CrossFade { get; set; }

    /// <summary>Also holds what is started meanwhile.</summary>
    public bool IsPaused
    {
        get;
        set
        {
            field = value;
            EngineHost.Current.Sound.Pause(this, value);
        }
    }

    public bool IsPlaying => EngineHost.Current.Sound.IsPlaying(this);

    /// <summary>Starts a cue; 0 when the sheet lacks it.</summary>
    /// <returns>The number by which the host's sounds know it.</returns>
    public uint Play(CueSheet sheet, string cue) => sheet.Find(cue) is { } score ? Play(score) : 0;

    /// <param name="clip">What it plays.</param>
    /// <param name="loops">Over and over, whatever the clip is made for.</param>
    /// <returns>The number by which the host's sounds know it.</returns>
    public uint Play(AudioClip clip, bool loops) => Play(clip.GetScore(loops));

    public void Stop() => EngineHost.Current.Sound.Stop(this);

    protected override void OnDestroy() => Stop();

    private uint Play(Score score)
    {
        if (IsPlaced || CrossFade is not null)
        {
            Stop();
        }

        return EngineHost.Current.Sound.Start(score, this);
    }
}
