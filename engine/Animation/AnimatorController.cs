using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>The states and clips of animators, shared by all that name its file.</summary>
public sealed class AnimatorController : EngineObject
{
    private readonly Dictionary<string, (AnimationClip Clip, ClipTrack?[] Tracks)> m_Clips = new(StringComparer.Ordinal);

    internal AnimatorController(string name, IReadOnlyList<AnimatorState> states, IReadOnlyList<AnimationClip> clips)
    {
        Name = name;
        States = states;
        Clips = clips;
        Layers = [.. states.Select(state => state.Layer).Distinct()];
        Targets = [.. clips.SelectMany(clip => clip.Tracks).Select(track => track.Target).Distinct()];
        foreach (AnimationClip clip in clips)
        {
            m_Clips.Add(clip.Name, (clip, Array.ConvertAll(Targets, target => clip.Tracks.FirstOrDefault(track => track.Target == target))));
        }
    }

    public IReadOnlyList<AnimationClip> Clips { get; }

    internal IReadOnlyList<AnimatorState> States { get; }

    internal string[] Layers { get; }

    /// <summary>Everything that any of the clips moves.</summary>
    internal AnimationTarget[] Targets { get; }

    /// <summary>The clip of that name, or none.</summary>
    public AnimationClip? Find(string clip) => m_Clips.TryGetValue(clip, out (AnimationClip Clip, ClipTrack?[] Tracks) found) ? found.Clip : null;

    /// <summary>The library keeps it for everyone else.</summary>
    public override void Destroy()
    {
    }

    /// <summary>A clip with its tracks in the order of the targets; none for what it leaves alone.</summary>
    internal (AnimationClip Clip, ClipTrack?[] Tracks) FindTracks(string clip) => m_Clips[clip];
}
