using System;
using System.Numerics;

namespace Engine;

/// <summary>Shows single moments of an animator controller's clips on the nodes below an object, without its states.</summary>
internal sealed class ClipPose
{
    private readonly AnimatorController m_Controller;
    private readonly TargetBinding?[] m_Bindings;

    public ClipPose(AnimatorController controller, Transform root, TargetBinding?[] bindings)
    {
        m_Controller = controller;
        m_Bindings = bindings;
        Root = root;
    }

    /// <summary>Leaves alone what none of the chosen clips moves.</summary>
    public ClipPose(AnimatorController controller, Transform root, Predicate<AnimationClip> isChosen)
        : this(controller, root, new TargetBinding?[controller.Targets.Length])
    {
        foreach (AnimationClip clip in controller.Clips)
        {
            ClipTrack?[] tracks = controller.FindTracks(clip.Name).Tracks;
            for (int i = 0; i < tracks.Length && isChosen(clip); i++)
            {
                m_Bindings[i] ??= tracks[i] is { } track ? TargetBinding.Create(track.Target, root) : null;
            }
        }
    }

    public Transform Root { get; }

    /// <summary>A moment of a clip; without one, how everything was before any clip.</summary>
    public void Show(AnimationClip? clip, float time) => Show(clip, time, clip, time, 0);

    /// <summary>A mixture of two moments: a share of 0 is the first alone, of 1 the second.</summary>
    public void Show(AnimationClip? first, float firstTime, AnimationClip? second, float secondTime, float share)
    {
        ClipTrack?[]? firstTracks = first is null ? null : m_Controller.FindTracks(first.Name).Tracks;
        ClipTrack?[]? secondTracks = second is null ? null : m_Controller.FindTracks(second.Name).Tracks;
        for (int i = 0; i < m_Bindings.Length; i++)
        {
            if (m_Bindings[i] is { } binding)
            {
                Vector4 value = firstTracks?[i]?.Evaluate(first!.Wrap(firstTime)) ?? binding.Rest;
                binding.Write(share == 0 ? value : binding.Mix(value, secondTracks?[i]?.Evaluate(second!.Wrap(secondTime)) ?? binding.Rest, share));
            }
        }
    }
}
