using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Runs the clips of one state: one of them, or two that a parameter mixes.</summary>
internal sealed class ClipPlayer(Animator animator, AnimatorController controller)
{
    private AnimatorState? m_State;
    private (AnimationClip Clip, ClipTrack?[] Tracks) m_First;
    private (AnimationClip Clip, ClipTrack?[] Tracks) m_Second;
    private float m_Share;
    private float m_Time;
    private float m_Reached;

    public bool IsEmpty => m_State is null;

    public float Length { get; private set; }

    /// <summary>Begins at a share of the length.</summary>
    public void Start(AnimatorState state, float share)
    {
        m_State = state;
        Length = 0;
        Choose();
        m_Time = share * Length;

        // So far the calls have been made; one at the very start is still to come.
        m_Reached = share > 0 ? m_Time : -1;
    }

    public void Stop() => m_State = null;

    /// <summary>Goes on and notes the calls that it passes.</summary>
    public void Advance(float seconds, List<ClipCall> passed)
    {
        if (m_State is null)
        {
            return;
        }

        Choose();
        m_Time += seconds;
        while (m_First.Clip.Loops && m_Time >= Length)
        {
            AddCalls(float.MaxValue, passed);
            m_Time -= Length;
            m_Reached = -1;
        }

        AddCalls(m_Time, passed);
    }

    /// <summary>The value of a target, or what is below where no clip moves it.</summary>
    public Vector4 Sample(int target, TargetBinding binding, Vector4 below)
    {
        if (m_State is null)
        {
            return below;
        }

        // Clips of other lengths keep step with each other.
        float done = MathF.Min(m_Time / Length, 1);
        Vector4 value = m_First.Tracks[target]?.Evaluate(done * m_First.Clip.Length) ?? below;
        return m_Share == 0 ? value : binding.Mix(value, m_Second.Tracks[target]?.Evaluate(done * m_Second.Clip.Length) ?? below, m_Share);
    }

    private void AddCalls(float until, List<ClipCall> passed)
    {
        // Those of the clip that shows most.
        AnimationClip clip = m_Share < 0.5f ? m_First.Clip : m_Second.Clip;
        for (int i = 0; i < clip.Calls.Count; i++)
        {
            float at = clip.Calls[i].Time / clip.Length * Length;
            if (at > m_Reached && at <= until)
            {
                passed.Add(clip.Calls[i]);
            }
        }

        m_Reached = until;
    }

    private void Choose()
    {
        (float At, string Clip)[] clips = m_State!.Clips;
        int next = 0;
        m_Share = 0;
        if (clips.Length > 1)
        {
            float value = animator.GetNumber(m_State.Blend!);
            for (next = 1; next < clips.Length - 1 && clips[next].At < value; next++)
            {
            }

            m_Share = Math.Clamp((value - clips[next - 1].At) / (clips[next].At - clips[next - 1].At), 0, 1);
        }

        m_First = controller.FindTracks(clips[Math.Max(next - 1, 0)].Clip);
        m_Second = controller.FindTracks(clips[next].Clip);

        // It is how often they run that is mixed. Whatever has run stays run: a step isn't taken back when the next ones get slower.
        float length = m_Share == 0 ? m_First.Clip.Length : 1 / float.Lerp(1 / m_First.Clip.Length, 1 / m_Second.Clip.Length, m_Share);
        if (Length > 0 && length != Length)
        {
            m_Time *= length / Length;
            m_Reached *= length / Length;
        }

        Length = length;
    }
}
