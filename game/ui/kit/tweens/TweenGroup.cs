using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Starts the tweens of a tree together and tells when the longest of them has run.</summary>
public sealed class TweenGroup : Component
{
    [Authored] private TweenGroupLayer m_Group = TweenGroupLayer.Layer_0;
    [Authored] private bool m_IsAutoPlay;
    [Authored] private bool m_CallFinishEventByStopFunc;
    [Authored] private bool m_IsIncludeChildren = true;
    [Authored] private bool m_DeactiveThisWhemFinish;
    [Authored] private GameObject? m_Target;
    [Authored] private Direction m_AnimationDirection = Direction.Natural;
    [Authored] private Event m_OnBegin = new();
    [Authored] private Event m_OnFinish = new();

    private bool m_UseUnscaledTime;
    private float m_ElapsedTime;
    private float m_Duration;

    public bool isPlay { get; set; }

    public TweenGroupLayer group { get => m_Group; set => m_Group = value; }

    public Direction animationDirection { get => m_AnimationDirection; set => m_AnimationDirection = value; }

    public GameObject target { get => m_Target ??= GameObject; set => m_Target = value; }

    public Event onBegin => m_OnBegin;

    public Event onFinish => m_OnFinish;

    public void Begin()
    {
        GameObject.SetActive(true);
        Enabled = true;
        IReadOnlyList<TweenAnimation> tweens = CollectTweenAnimations();
        if (tweens.Count == 0)
        {
            return;
        }

        m_OnBegin.Invoke();
        isPlay = true;
        m_ElapsedTime = 0;
        float longest = -1;
        bool isUnscaled = false;
        foreach (TweenAnimation tween in tweens)
        {
            if ((tween.group & m_Group) == 0)
            {
                continue;
            }

            tween.Begin(m_AnimationDirection switch
            {
                Direction.Forward => false,
                Direction.Backward => true,
                Direction.Reverse => !tween.isReverse,
                _ => tween.isReverse,
            });

            if (tween.animationTime + tween.delayTime > longest)
            {
                longest = tween.animationTime + tween.delayTime;
                isUnscaled = tween.useUnscaledTime;
            }
        }

        if (longest > 0)
        {
            m_Duration = longest;
            m_UseUnscaledTime = isUnscaled;
        }
    }

    public void Stop()
    {
        Enabled = false;
        if (isPlay)
        {
            isPlay = false;
            if (m_CallFinishEventByStopFunc)
            {
                m_OnFinish.Invoke();
            }
        }

        foreach (TweenAnimation tween in CollectTweenAnimations())
        {
            if ((tween.group & m_Group) != 0)
            {
                tween.Stop();
            }
        }
    }

    public void Pause() => SwitchAll(false);

    public void Resume() => SwitchAll(true);

    /// <summary>The tweens of the target, of all layers.</summary>
    public IReadOnlyList<TweenAnimation> CollectTweenAnimations()
    {
        if (m_IsIncludeChildren)
        {
            return target.GetComponentsInChildren<TweenAnimation>(true);
        }

        List<TweenAnimation> tweens = [];
        foreach (Component component in target.Components)
        {
            if (component is TweenAnimation tween && !tween.IsNull())
            {
                tweens.Add(tween);
            }
        }

        return tweens;
    }

    public void SetAnimationDirection(Direction direction) => m_AnimationDirection = direction;

    protected override void OnStart()
    {
        if (m_IsAutoPlay)
        {
            Begin();
        }
    }

    protected override void OnUpdate()
    {
        if (!isPlay)
        {
            return;
        }

        m_ElapsedTime += m_UseUnscaledTime ? Time.UnscaledDelta : Time.Delta;
        if (m_ElapsedTime < m_Duration)
        {
            return;
        }

        isPlay = false;
        m_OnFinish.Invoke();
        if (m_DeactiveThisWhemFinish)
        {
            GameObject.SetActive(false);
        }
    }

    private void SwitchAll(bool enabled)
    {
        foreach (TweenAnimation tween in CollectTweenAnimations())
        {
            if ((tween.group & m_Group) != 0)
            {
                tween.Enabled = enabled;
            }
        }

        Enabled = enabled;
    }
}
