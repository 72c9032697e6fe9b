using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Engine;

/// <summary>Plays cues. When one is over follows from the clock, so that it comes with and without a sound device.</summary>
public sealed class SoundSystem
{
    private const string Instruments = "Sounds/Instruments.xml";

    /// <summary>Up to this distance a place sounds at full volume, at twice the distance at half: the map is seen from 200 to 600 away.</summary>
    private const float FullDistance = 200;

    /// <summary>Seconds in which music ends, and everything else.</summary>
    private const float MusicRelease = 0.6f;
    private const float SoundRelease = 0.05f;

    private readonly EngineHost m_Host;
    private readonly Lazy<Band> m_Band;
    private readonly Dictionary<string, float> m_Volumes = new(StringComparer.Ordinal);
    private readonly List<StartedCue> m_Started = [];
    private uint m_LastId;

    internal SoundSystem(EngineHost host)
    {
        m_Host = host;
        m_Band = new Lazy<Band>(() => Read(reader => reader.ReadBand(Instruments, host.Content.Read(Instruments) ?? [])));
    }

    /// <summary>Where places are heard from, such as the main camera.</summary>
    public Transform? Listener { get; set; }

    public IReadOnlyList<SoundCategory> Categories { get; private set; } = [];

    /// <summary>What a device plays from; without one nothing is heard.</summary>
    internal Mixer? Mixer { get; set; }

    /// <summary>Makes a sheet of its files, beside the frames.</summary>
    public CueSheet LoadSheet(IReadOnlyList<(string Path, byte[] Text)> files) =>
        new(() => Read(reader => reader.ReadSheet(files, m_Band.Value)), m_Host.Options.LoadsOffFrame);

    /// <summary>Nothing when there is no sound in it.</summary>
    internal AudioClip? ReadClip(string path, byte[] text) =>
        Read(reader => reader.ReadSheet([(path, text)], m_Band.Value)).Values.FirstOrDefault() is { } score ? new AudioClip(score) : null;

    /// <param name="path">The file that lists them, as faults name it.</param>
    /// <param name="text">What it says; without it there are none.</param>
    public void SetCategories(string path, byte[]? text) => Categories = text is null ? [] : Read(reader => reader.ReadCategories(path, text));

    public float GetVolume(string category) => m_Volumes.GetValueOrDefault(category, 1);

    /// <summary>From 0 to 1, for what plays already too.</summary>
    public void SetVolume(string category, float volume) => m_Volumes[category] = Math.Clamp(volume, 0, 1);

    /// <summary>Whether what was started under this number has ended or was stopped.</summary>
    public bool IsOver(uint id) => Find(id) is null;

    /// <summary>Whether it will be over without anybody's doing.</summary>
    public bool EndsByItself(uint id) => Find(id) is null or { Score.Loops: false, Playback.IsPaused: false };

    public void Pause(uint id, bool isPaused)
    {
        if (Find(id) is { } cue)
        {
            cue.Playback.IsPaused = isPaused;
        }
    }

    /// <param name="id">The number that its start gave.</param>
    /// <param name="isAtOnce">Without the time that music takes to end.</param>
    public void Stop(uint id, bool isAtOnce = false)
    {
        if (Find(id) is { } cue)
        {
            Stop(cue, isAtOnce ? 0 : null);
        }
    }

    internal bool IsPlaying(SoundSource source) => m_Started.Exists(cue => cue.Source == source);

    internal uint Start(Score score, SoundSource source)
    {
        foreach (string category in score.Categories)
        {
            MakeRoom(category);
        }

        StartedCue cue = new(++m_LastId, new Playback(score) { IsPaused = source.IsPaused }, source);
        SetLevels(cue);
        m_Started.Add(cue);
        Mixer?.Add(cue.Playback);
        return cue.Id;
    }

    internal void Pause(SoundSource source, bool isPaused)
    {
        foreach (StartedCue cue in m_Started)
        {
            cue.Playback.IsPaused = cue.Source == source ? isPaused : cue.Playback.IsPaused;
        }
    }

    internal void Stop(SoundSource source)
    {
        for (int i = m_Started.Count - 1; i >= 0; i--)
        {
            if (m_Started[i].Source == source)
            {
                Stop(m_Started[i], source.CrossFade);
            }
        }
    }

    internal void Run(float seconds)
    {
        for (int i = m_Started.Count - 1; i >= 0; i--)
        {
            StartedCue cue = m_Started[i];
            cue.Played += cue.Playback.IsPaused ? 0 : seconds;
            if (!cue.Score.Loops && cue.Played >= cue.Score.Seconds)
            {
                // What still rings is the device's.
                m_Started.RemoveAt(i);
                continue;
            }

            SetLevels(cue);
        }
    }

    private StartedCue? Find(uint id)
    {
        foreach (StartedCue cue in m_Started)
        {
            if (cue.Id == id)
            {
                return cue;
            }
        }

        return null;
    }

    private void Stop(StartedCue cue, float? seconds)
    {
        m_Started.Remove(cue);
        cue.Playback.Stop(seconds ?? (cue.Score.IsMusic ? MusicRelease : SoundRelease));
    }

    private void MakeRoom(string name)
    {
        int most = Categories.FirstOrDefault(category => category.Name == name)?.Most ?? 0;
        if (most > 0 && m_Started.Count(cue => cue.Score.Categories.Contains(name)) >= most
            && m_Started.Find(cue => !cue.Score.Loops && cue.Score.Categories.Contains(name)) is { } oldest)
        {
            Stop(oldest, null);
        }
    }

    private void SetLevels(StartedCue cue)
    {
        float volume = cue.Source.Volume;
        foreach (string category in cue.Score.Categories)
        {
            volume *= GetVolume(category);
        }

        float side = 0;
        if (cue.Source.IsPlaced && !Listener.IsNull())
        {
            Vector3 way = Listener.InverseTransformPoint(cue.Source.Transform.Position);
            float distance = way.Length();
            volume *= FullDistance / MathF.Max(distance, FullDistance);
            side = distance < 1 ? 0 : way.X / distance;
        }

        // A place that is no number would stay in the echo of all other sounds.
        (volume, side) = float.IsFinite(volume + side) ? (volume, side) : (0, 0);
        cue.Playback.Left = volume * (1 - MathF.Max(side, 0));
        cue.Playback.Right = volume * (1 + MathF.Min(side, 0));
    }

    /// <summary>Whatever thread it runs on, its faults go to the log.</summary>
    private static T Read<T>(Func<SoundReader, T> read)
    {
        FaultList faults = new();
        T result = read(new SoundReader(faults));
        foreach (ContentFault fault in faults.All)
        {
            Log.Error(fault.ToString());
        }

        return result;
    }
}
