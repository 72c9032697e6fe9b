namespace Engine;

/// <summary>Base of components that follow the fingers and tell when they make a certain movement.</summary>
public abstract class GestureRecognizer<T> : Component, IGestureRecognizer
    where T : Gesture, new()
{
    private readonly T m_Gesture = new();

    [Authored] private Event<T> m_OnGesture = new();

    public Event<T> OnGesture => m_OnGesture;

    /// <summary>The movement that it follows now, or none.</summary>
    public T? Current => m_Gesture.State == GestureState.InProgress ? m_Gesture : null;

    /// <summary>So many fingers begin it.</summary>
    protected abstract int RequiredFingers { get; }

    /// <summary>It begins although more fingers touch: they may rest on buttons.</summary>
    protected virtual bool AllowsOtherFingers => false;

    /// <summary>After its end it waits until all fingers are lifted, or begins again in the next frame.</summary>
    protected virtual bool ResetsInNextFrame => false;

    void IGestureRecognizer.Run(Touches touches)
    {
        switch (m_Gesture.State)
        {
            case GestureState.Ended or GestureState.Failed when ResetsInNextFrame || touches.Count == 0:
                Reset();
                break;
            case GestureState.Ended or GestureState.Failed:
                return;
        }

        if (m_Gesture.State == GestureState.Ready && !TryBegin(touches))
        {
            return;
        }

        GestureState state = Recognize(m_Gesture, touches);
        if (!IsRunning)
        {
            // Whoever heard of it has switched this off, and it waits for the next one.
            return;
        }

        m_Gesture.State = state;
        if (m_Gesture.State == GestureState.FailedAndRetry)
        {
            Reset();
            TryBegin(touches);
        }
        else if (m_Gesture.State != GestureState.InProgress && touches.Count == 0)
        {
            Reset();
        }
    }

    /// <summary>Asked while the right number of fingers is on the screen.</summary>
    protected virtual bool CanBegin(T gesture, Touches touches) => true;

    protected abstract void Begin(T gesture, Touches touches);

    /// <summary>Follows it, from the frame on in which it began.</summary>
    protected abstract GestureState Recognize(T gesture, Touches touches);

    protected virtual void Reset(T gesture)
    {
    }

    protected void Raise() => m_OnGesture.Invoke(m_Gesture);

    protected override void OnEnable() => EngineHost.Current.Input.Add(this);

    protected override void OnDisable()
    {
        EngineHost.Current.Input.Remove(this);
        Reset();
    }

    private bool TryBegin(Touches touches)
    {
        if (touches.Count < RequiredFingers || (touches.Count > RequiredFingers && !AllowsOtherFingers) || !CanBegin(m_Gesture, touches))
        {
            return false;
        }

        m_Gesture.State = GestureState.InProgress;
        m_Gesture.StartTime = Time.Elapsed;
        m_Gesture.StartSelection = touches[0].Pointer.Over;
        Begin(m_Gesture, touches);
        return true;
    }

    private void Reset()
    {
        Reset(m_Gesture);
        m_Gesture.State = GestureState.Ready;
    }
}

/// <summary>How the input runs recognizers of any kind.</summary>
internal interface IGestureRecognizer
{
    bool IsRunning { get; }

    void Run(Touches touches);
}
