using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Plays cues. Their status follows the clock, so "finished" comes with and without a sound device.</summary>
public sealed class SoundSystem
{
    /// <summary>Up to this distance a place sounds at full volume; at twice the distance at half.</summary>
    private const float FullDistance = 20;

    private readonly Dictionary<string, float> m_Volumes = new(StringComparer.Ordinal);
    private readonly Dictionary<Cue, Task<float[]>> m_Samples = [];
    private readonly List<SoundHandle> m_Handles = [];

    /// <summary>Where places are heard from, such as the main camera.</summary>
    public Transform? Listener { get; set; }

    /// <summary>What a device plays from; without one nobody asks for samples.</summary>
    internal Mixer? Mixer { get; set; }

    /// <summary>Starts a cue, everywhere or from a place in the world.</summary>
    public SoundHandle Play(Cue cue, Transform? place = null)
    {
        SoundHandle handle = new(cue, place);
        m_Handles.Add(handle);
        if (Mixer is not null && !m_Samples.ContainsKey(cue))
        {
            m_Samples.Add(cue, Task.Run(() => Synthesizer.Render(cue)));
        }

        return handle;
    }

    public float GetVolume(string category) => m_Volumes.GetValueOrDefault(category, 1);

    public void SetVolume(string category, float volume) => m_Volumes[category] = Math.Clamp(volume, 0, 1);

    internal void Run(float seconds)
    {
        if (m_Handles.Count == 0)
        {
            return;
        }

        int kept = 0;
        for (int i = 0; i < m_Handles.Count; i++)
        {
            SoundHandle handle = m_Handles[i];
            Advance(handle, seconds);
            if (handle.Status == SoundStatus.Removed)
            {
                Mixer?.Remove(handle);
            }
            else
            {
                m_Handles[kept++] = handle;
            }
        }

        m_Handles.RemoveRange(kept, m_Handles.Count - kept);
    }

    private void Advance(SoundHandle handle, float seconds)
    {
        if (handle.Status == SoundStatus.Preparing)
        {
            Task<float[]>? samples = m_Samples.GetValueOrDefault(handle.Cue);
            if (samples is { IsCompleted: false })
            {
                return;
            }

            handle.Status = SoundStatus.Playing;
            SetLevels(handle);
            if (samples is { IsCompletedSuccessfully: true })
            {
                handle.Samples = samples.Result;
                Mixer?.Add(handle);
            }
        }
        else if (handle.Status == SoundStatus.Playing && !handle.IsPaused)
        {
            handle.Played += seconds;
            SetLevels(handle);
            if (!handle.Cue.Loops && handle.Played >= handle.Cue.Length)
            {
                handle.Status = SoundStatus.Removed;
            }
        }
    }

    private void SetLevels(SoundHandle handle)
    {
        float volume = GetVolume(handle.Cue.Category);
        float side = 0;
        if (!handle.Place.IsNull() && !Listener.IsNull())
        {
            Vector3 way = Listener.InverseTransformPoint(handle.Place.Position);
            float distance = way.Length();
            volume *= FullDistance / MathF.Max(distance, FullDistance);
            side = distance < 1 ? 0 : way.X / distance;
        }

        handle.Left = volume * (1 - MathF.Max(side, 0));
        handle.Right = volume * (1 + MathF.Min(side, 0));
    }
}
