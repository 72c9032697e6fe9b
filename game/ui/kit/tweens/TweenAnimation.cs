using System.Collections.Generic;
using Engine;

namespace Fwk.Graphics.UI.Animation;

/// <summary>Moves one property of one object from a start to an end value, along a curve, once, there and back, or again and again.</summary>
public abstract class TweenAnimation : Component
{
    [Authored] private TweenGroupLayer m_Group = TweenGroupLayer.Layer_0;
    [Authored] private bool m_ReflectValueWithStart = true;
    [Authored] private bool m_AutoAnimation;
    [Authored] private bool m_IsReverse;
    [Authored] private bool m_IsRepeat;
    [Authored] private bool m_IsInfinity;
    [Authored] private bool m_UseUnscaledTime;
    [Authored] private AnimationStyle m_AnimationStyle = AnimationStyle.ONE_WAY;
    [Authored] private float m_OneMotionTime = 1;
    [Authored] private float m_AnimationTime = 1;
    [Authored] private float m_DelayTime;
    [Authored] private Curve m_AnimationCurve = Curve.Line;
    [Authored] private Event m_OnBegin = new();
    [Authored] private Event m_OnFinish = new();

    private TimeCount m_OneAnimationTimeCount = null!;
    private TimeCount m_AllTimeCount = null!;
    private bool m_IsInitialized;
    private bool m_IsDelayed;
    private float m_ElapsedDelayTime;

    /// <summary>It is moving now; a tween on a hidden object is not.</summary>
    public bool isPlay => IsRunning;

    public bool isReverse => m_IsReverse;

    public bool useUnscaledTime => m_UseUnscaledTime;

    /// <summary>Whether the first frame puts the target into its start state.</summary>
    public bool isReflectValueWithStart { get => m_ReflectValueWithStart; set => m_ReflectValueWithStart = value; }

    public TweenGroupLayer group { get => m_Group; set => m_Group = value; }

    public float animationTime => m_AnimationTime;

    public float delayTime => m_DelayTime;

    public Event onBegin => m_OnBegin;

    public Event onFinish => m_OnFinish;

    /// <summary>The object whose property moves.</summary>
    public abstract GameObject? target { get; set; }

    private bool isRoundTrip => m_AnimationStyle == AnimationStyle.ROUND_TRIP;

    public void Begin(bool isReverse)
    {
        m_IsReverse = isReverse;
        Begin();
    }

    public virtual void Begin()
    {
        Initialize();
        Enabled = true;
        m_OnBegin.Invoke();
    }

    /// <summary>Ends the run at once in the end state, whatever its direction.</summary>
    public virtual void Skip()
    {
        EndRun();
        OnUpdate(1);
    }

    /// <summary>Ends the run at once in the start state of its direction.</summary>
    public virtual void Stop()
    {
        EndRun();
        OnUpdate(GetInitialRate());
    }

    public void Pause() => Enabled = false;

    public void Resume() => Enabled = true;

    public void Finish() => m_OnFinish.Invoke();

    public void Initialize()
    {
        if (m_IsInitialized)
        {
            BeginInitialize();
        }
        else
        {
            FirstInitialize();
        }

        OnUpdate(GetInitialRate());
    }

    public void FirstInitialize()
    {
        m_IsDelayed = m_DelayTime == 0;
        Enabled = m_AutoAnimation;
        m_OneAnimationTimeCount = new TimeCount();
        m_AllTimeCount = new TimeCount();
        if (!m_IsRepeat)
        {
            m_OneMotionTime = m_AnimationTime;
        }

        m_OneAnimationTimeCount.SetUp(isRoundTrip ? m_OneMotionTime / 2 : m_OneMotionTime, isRoundTrip, 0, !m_IsReverse, m_UseUnscaledTime);
        m_AllTimeCount.SetUp(m_AnimationTime, false, 0, !m_IsReverse, m_UseUnscaledTime);
        m_IsInitialized = true;
        OnInitialize();
    }

    public void BeginInitialize()
    {
        EndInitialize();
        OnBeginInitialize();
    }

    public void EndInitialize()
    {
        ResetDelayTime();
        ResetAnimation();
    }

    public void ResetDelayTime()
    {
        m_ElapsedDelayTime = 0;
        m_IsDelayed = m_DelayTime == 0;
    }

    public void ResetAnimation()
    {
        if (m_IsReverse)
        {
            Backward();
        }
        else
        {
            Forward();
        }

        m_OneAnimationTimeCount.Reset();
        m_AllTimeCount.Reset();
    }

    public void Forward() => SetDirection(isReverse: false);

    public void Backward() => SetDirection(isReverse: true);

    /// <summary>Where the curve stands at the beginning of a run in the present direction.</summary>
    public float GetInitialRate() =>
        m_AnimationCurve.Evaluate(isRoundTrip ? m_OneAnimationTimeCount.GetPingPongTimeRate() : m_OneAnimationTimeCount.GetTimeRate());

    public void SetAnimationTime(float animationTime)
    {
        m_AnimationTime = animationTime;
        m_OneMotionTime = isRoundTrip ? animationTime / 2 : animationTime;
        if (m_IsInitialized)
        {
            m_AllTimeCount.SetLimitTime(animationTime, true);
            m_OneAnimationTimeCount.SetLimitTime(m_OneMotionTime, true);
        }
    }

    public void SetAnimationTime(float animationTime, float oneMotionTime)
    {
        m_AnimationTime = animationTime;
        m_OneMotionTime = m_IsRepeat ? oneMotionTime : animationTime;
        if (m_IsInitialized)
        {
            m_AllTimeCount.SetLimitTime(animationTime, true);
            m_OneAnimationTimeCount.SetLimitTime(isRoundTrip ? m_OneMotionTime / 2 : m_OneMotionTime, true);
        }
    }

    public void SetLoopStyle(AnimationStyle style) => m_AnimationStyle = style;

    /// <summary>Reads the target's present state as the start.</summary>
    public virtual void RecordStart()
    {
    }

    public virtual void RecordEnd()
    {
    }

    /// <summary>Writes the start state to the target at once, without touching time or events.</summary>
    public virtual void ReflectStart()
    {
    }

    public virtual void ReflectEnd()
    {
    }

    /// <summary>The rate as values use it: a curve that leaves 0 to 1 stops at the start or the end value.</summary>
    protected static float Clamp(float rate) => System.Math.Clamp(rate, 0, 1);

    /// <summary>The graphics on an object and, on demand, of its whole tree, inactive ones included.</summary>
    protected static List<Graphic> CollectGraphics(GameObject? target, bool includeChildren)
    {
        if (target is null)
        {
            return [];
        }

        if (includeChildren)
        {
            return target.GetComponentsInChildren<Graphic>(true);
        }

        return target.GetComponent<Graphic>() is { } graphic ? [graphic] : [];
    }

    /// <summary>Writes the value for a rate to the target; the curve may go beyond 0 and 1.</summary>
    protected abstract void OnUpdate(float rate);

    protected virtual void OnInitialize()
    {
    }

    /// <summary>Every run but the first begins with it.</summary>
    protected virtual void OnBeginInitialize()
    {
    }

    protected sealed override void OnStart()
    {
        if (m_IsInitialized)
        {
            return;
        }

        FirstInitialize();
        if (m_AutoAnimation)
        {
            Begin();
            return;
        }

        if (m_ReflectValueWithStart)
        {
            OnUpdate(GetInitialRate());
        }

        Enabled = false;
    }

    protected sealed override void OnUpdate()
    {
        if (!m_IsDelayed)
        {
            m_ElapsedDelayTime += m_UseUnscaledTime ? Time.UnscaledDelta : Time.Delta;
            if (m_ElapsedDelayTime < m_DelayTime)
            {
                return;
            }

            m_IsDelayed = true;
            m_ElapsedDelayTime = 0;
        }

        m_AllTimeCount.Update();
        m_OneAnimationTimeCount.Update();
        OnUpdate(UpdateAnimation());
    }

    private void EndRun()
    {
        if (m_IsInitialized)
        {
            EndInitialize();
        }
        else
        {
            FirstInitialize();
        }

        Enabled = false;
    }

    private void SetDirection(bool isReverse)
    {
        m_IsReverse = isReverse;
        m_OneAnimationTimeCount.CountUp(!isReverse);
        m_AllTimeCount.CountUp(!isReverse);
    }

    private float UpdateAnimation()
    {
        float rate;
        if (isRoundTrip)
        {
            rate = m_AnimationCurve.Evaluate(m_OneAnimationTimeCount.GetPingPongTimeRate());
        }
        else
        {
            rate = m_AnimationCurve.Evaluate(m_OneAnimationTimeCount.GetTimeRate());
            if (m_OneAnimationTimeCount.isTimeLimit && m_IsRepeat)
            {
                m_OneAnimationTimeCount.Reset();
            }
        }

        if (m_AllTimeCount.isTimeLimit && !(m_IsRepeat && m_IsInfinity))
        {
            if (isRoundTrip)
            {
                rate = GetFinalRoundTripRate();
            }

            // Listeners may begin the tween again; it ends all the same, as the last step of this run.
            m_OnFinish.Invoke();
            Enabled = false;
        }

        return rate;
    }

    /// <summary>A round trip settles exactly where its last motion was heading.</summary>
    private float GetFinalRoundTripRate()
    {
        float motion = m_OneMotionTime == 0 ? 1 : m_OneMotionTime;
        float rate = m_OneAnimationTimeCount.GetPingPongTimeRate(m_AllTimeCount.GetElapsedTime(true) % motion);
        return m_AnimationCurve.Evaluate(m_IsReverse ? 1 - rate : rate);
    }
}
