using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Sequence.MonsterDictionary;

/// <summary>Plays clips of a model one after the other, and lets each grow out of the one before. Between them the model idles.</summary>
internal sealed class AnimationPlayer
{
    private const string Idle = "@Idle";

    /// <summary>A friend isn't hurt for fun.</summary>
    private static readonly string[] s_Sufferings = ["Damage", "Death", "BadCondition"];

    private readonly Animator m_Animator;
    private readonly float m_TransitionTime;
    private readonly AnimationClip m_InitialAnimationClip;
    private readonly List<AnimationClip> m_Clips;
    private AnimationClip m_CurrentAnimationClip;
    private AnimationClip m_PreAnimationClip;
    private string m_LatestAnimatedClipName;
    private float m_ElapsedTime;
    private float m_PreElapsedTime;

    private AnimationPlayer(Animator animator, AnimationClip idle, float transitionTime)
    {
        m_Animator = animator;
        m_TransitionTime = transitionTime;
        m_InitialAnimationClip = m_CurrentAnimationClip = m_PreAnimationClip = idle;
        m_LatestAnimatedClipName = idle.Name;
        m_Clips = [.. animator.Controller!.Clips.Distinct().Where(clip => clip != idle && !s_Sufferings.Contains(clip.Name))];
        animator.Enabled = false;
        Show();
    }

    /// <param name="animator">The model's, which has shown itself already.</param>
    /// <param name="transitionTime">Seconds in which one clip becomes another.</param>
    /// <returns>None for a model that can't idle: it stands still.</returns>
    public static AnimationPlayer? Create(Animator? animator, float transitionTime) =>
        animator?.Controller?.Clips.FirstOrDefault(static clip => clip.Name.EndsWith(Idle, StringComparison.Ordinal)) is { } idle
            ? new AnimationPlayer(animator, idle, transitionTime)
            : null;

    /// <summary>Any clip but the one that was begun last.</summary>
    public void PlayRandom()
    {
        AnimationClip[] candidates = [.. m_Clips.Where(clip => clip.Name != m_LatestAnimatedClipName)];
        if (candidates.Length > 0)
        {
            AnimationClip clip = candidates[Random.Shared.Next(candidates.Length)];
            m_LatestAnimatedClipName = clip.Name;
            Play(clip);
        }
    }

    public void Update(float deltaTime)
    {
        m_ElapsedTime += deltaTime;
        m_PreElapsedTime += deltaTime;
        if (!m_CurrentAnimationClip.Loops && m_CurrentAnimationClip != m_InitialAnimationClip && m_ElapsedTime > m_CurrentAnimationClip.Length)
        {
            Play(m_InitialAnimationClip);
        }

        Show();
    }

    private void Play(AnimationClip clip)
    {
        (m_PreAnimationClip, m_PreElapsedTime) = (m_CurrentAnimationClip, m_ElapsedTime);
        (m_CurrentAnimationClip, m_ElapsedTime) = (clip, 0);
    }

    private void Show()
    {
        float share = m_TransitionTime > 0 ? Math.Clamp(m_ElapsedTime / m_TransitionTime, 0, 1) : 1;
        m_Animator.Show(m_PreAnimationClip, m_PreElapsedTime, m_CurrentAnimationClip, m_ElapsedTime, share);
    }
}
