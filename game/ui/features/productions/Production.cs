using System;
using System.Linq;
using App.Sound;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.UI;

/// <summary>Base of the short celebrations over the whole screen: each plays its animation once, or until a tap, tells its caller, and is gone.</summary>
public abstract class Production : Component, IPointerClickHandler
{
    /// <summary>An earlier tap was meant for what lay here before.</summary>
    private const float Shortest = 0.5f;

    /// <summary>Under it the animation is made.</summary>
    [Authored] private Transform m_Root = null!;
    [Authored] private GameObject m_Animation = null!;

    /// <summary>How many seconds it stays after its longest clip.</summary>
    [Authored] private float m_Wait;

    private Animator m_Animator = null!;
    private float m_AnimationTime;
    private float m_ElapsedTime;
    private Action? m_OnFinish;

    /// <summary>The animation, made anew for this production.</summary>
    protected GameObject animationObject => m_Animator.GameObject;

    /// <summary>What it lasts longer than its clips.</summary>
    protected virtual float extraTime => 0;

    public void OnPointerClick(PointerEventData data)
    {
        if (m_Animator.IsRunning && m_ElapsedTime >= Shortest)
        {
            OnPlayed();
        }
    }

    protected override void OnCreate()
    {
        m_Animator = Utilities.Instantiate<Animator>(m_Animation, m_Root)!;
        m_AnimationTime = (m_Animator.Controller?.Clips.Select(clip => clip.Length).DefaultIfEmpty().Max() ?? 0) + m_Wait + extraTime;
    }

    protected override void OnUpdate()
    {
        if (!m_Animator.IsRunning)
        {
            return;
        }

        m_ElapsedTime += Time.Delta;
        if (m_ElapsedTime >= m_AnimationTime)
        {
            OnPlayed();
        }
    }

    protected override void OnDestroy() => m_OnFinish = null;

    /// <summary>A part of the animation by its object's name.</summary>
    protected T Find<T>(string name)
        where T : Component => animationObject.GetComponentsInChildren<T>(true).Find(found => found.Name == name)!;

    protected static void Load<T>(string name, Action<T> setup)
        where T : Production => Dialogs.Load($"Prefabs/UI/{name}", UIRoot.Foreground, setup);

    protected void Setup(Action? onFinish, params ReadOnlySpan<string> soundIds)
    {
        m_OnFinish = onFinish;
        foreach (string soundId in soundIds)
        {
            SoundManager.instance.Play(soundId);
        }
    }

    /// <summary>The animation has ended.</summary>
    protected virtual void OnPlayed()
    {
        m_Animator.Enabled = false;
        Finish();
    }

    protected void Finish()
    {
        Action? onFinish = m_OnFinish;
        m_OnFinish = null;
        Guard.Call(() => onFinish.Call(), this);
        GameObject.Destroy();
    }
}
