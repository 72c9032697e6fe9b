using System;

namespace Engine;

/// <summary>Moves the nodes below its object: each clip plays the animation of its name out of an animator controller's file, and its last moment stays until the next.</summary>
public sealed class AnimationTrack : TimelineTrack<TimelineClip>
{
    [Authored] private AnimatorController m_Controller = null!;

    private ClipPose? m_Pose;
    private EngineObject? m_Posed;

    protected internal override void OnEvaluate(double from, double to)
    {
        if (m_Posed != Target)
        {
            m_Posed = Target;
            Transform? root = (Target as GameObject)?.Transform ?? (Target as Component)?.Transform;
            m_Pose = root is null ? null : new ClipPose(m_Controller, root, IsPlayedHere);
        }

        TimelineClip? last = FindLast(to);
        AnimationClip? animation = last is null ? null : m_Controller.Find(last.Name);
        float time = (float)(Math.Min(to, last?.End ?? 0) - (last?.Start ?? 0));
        m_Pose?.Show(animation, time);
        if (animation is not null && from < to)
        {
            // One at the very start of the timeline is still to come.
            MakeCalls(animation, from > 0 ? (float)(from - last!.Start) : -1, time);
        }
    }

    /// <summary>The clip that began last, or none.</summary>
    private TimelineClip? FindLast(double time)
    {
        TimelineClip? last = null;
        for (int i = 0; i < Clips.Count; i++)
        {
            last = Clips[i].Start <= time && (last is null || Clips[i].Start >= last.Start) ? Clips[i] : last;
        }

        return last;
    }

    private bool IsPlayedHere(AnimationClip animation)
    {
        foreach (TimelineClip clip in Clips)
        {
            if (clip.Name == animation.Name)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>The calls of an animation between two of its moments, the first of them left out.</summary>
    private void MakeCalls(AnimationClip animation, float after, float until)
    {
        for (int i = 0; i < animation.Calls.Count; i++)
        {
            ClipCall call = animation.Calls[i];
            float due = call.Time;
            if (animation.Loops && after > due)
            {
                due += MathF.Ceiling((after - due) / animation.Length) * animation.Length;
            }

            if (due > after && due <= until && call.Bind(m_Pose!.Root) is { } bound)
            {
                Guard.Call(bound.AsAction(), bound.Target);
            }
        }
    }
}
