using Engine;

namespace Fwk.Graphics.UI.Animation.Tweening;

/// <summary>Moves one value of one thing over time. Started by the calls of <see cref="TweenerExtensions"/>, kept going by the manager.</summary>
public abstract partial class Tweener
{
    private int m_CurrentLoopNum;
    private float m_ElapsedTime;

    public Property property { get; } = new();

    public bool isEnd => property.isEnd;

    /// <summary>The target is active now; otherwise the tweener waits.</summary>
    protected abstract bool active { get; }

    /// <summary>The target was destroyed.</summary>
    protected abstract bool isNull { get; }

    /// <summary>Begins with the next frame, unless there is nothing to animate.</summary>
    public void SetUp()
    {
        if (!CheckTarget())
        {
            End();
        }
        else if (!isEnd)
        {
            TweenerManager.RegisterTweener(this);
        }
    }

    /// <summary>Waits for its delay from now on.</summary>
    public void Start() => m_ElapsedTime -= property.delay;

    public void End() => property.isEnd = true;

    public void Update()
    {
        if (isEnd)
        {
            return;
        }

        if (isNull)
        {
            End();
            return;
        }

        if (!active)
        {
            return;
        }

        m_ElapsedTime += property.isDeltaTime ? Time.Delta : Time.UnscaledDelta;
        if (m_ElapsedTime < 0)
        {
            return;
        }

        CheckEnd();
        float ratio = GetTimeRatio();
        Evaluate(property.calculater?.Calculate(ratio) ?? ratio);
        if (isEnd && property.onEnd is { } onEnd)
        {
            Guard.Call(onEnd);
        }
    }

    /// <summary>Shows the value of an eased share of the way.</summary>
    protected abstract void Evaluate(float ratio);

    /// <summary>The target can be animated.</summary>
    protected abstract bool CheckTarget();

    private void CheckEnd()
    {
        if (m_ElapsedTime < property.duration)
        {
            return;
        }

        if (property.isLoop)
        {
            Loop();
        }
        else
        {
            m_ElapsedTime = property.duration;
            End();
        }
    }

    private void Loop()
    {
        // Without a length every round is over at once.
        int rounds = property.duration > 0 ? (int)(m_ElapsedTime / property.duration) : int.Max(property.numLoop, 0);
        m_ElapsedTime -= rounds * property.duration;
        if (property.numLoop == -1)
        {
            return;
        }

        m_CurrentLoopNum += rounds;
        if (m_CurrentLoopNum >= property.numLoop)
        {
            m_ElapsedTime = property.duration;
            End();
        }
    }

    private float GetTimeRatio()
    {
        float duration = property.duration;
        if (property.movementType == MovementType.OneWay)
        {
            return duration > 0 ? m_ElapsedTime / duration : 1;
        }

        return duration > 0 ? TimeCount.PingPong(m_ElapsedTime, duration / 2) / (duration / 2) : 0;
    }
}
